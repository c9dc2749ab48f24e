namespace Support.Samples.Gallery;

/// <summary>
/// Every part of src/Spare at work. `./dev shots SpareGallery` draws its first page, the story "SpareParts" all of them.
/// </summary>
public sealed class SpareGallery : Component;
