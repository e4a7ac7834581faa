namespace Quillmere.Levels;

/// <summary>The layers of a map, by their names in the Tiled editor.</summary>
public enum MapTileLayerID { Ground, Death, Entities, Fog, Keys }
