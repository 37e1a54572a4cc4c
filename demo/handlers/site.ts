// The pictures that the app shares, on the operator's image service.
import '../commonPictures'
