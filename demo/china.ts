/** The operator's days begin with midnight in China, wherever he runs. Loaded before all others. */
process.env.TZ = 'Asia/Shanghai'
