namespace Corvel.UI;

/// <summary>The sheets that every picture of the game is stacked from, the layers that cameras can leave out, and the game's own shaders.</summary>
public static class PictureLayers
{
    /// <summary>Call once before the first scene.</summary>
    public static void Define()
    {
        SortingLayers.Names =
        [
            "Default", "TileBackground", "Tile", "EnemyRow0", "EnemyRow1", "EnemyRow2", "EnemyRow3", "TileEffect", "HeroEffect",
            "UI", "Overlay", "DialogBackground", "DialogCharacter", "BattleHighlight",
            "Tooltips", "Flights", "Toasts", "Taps",
        ];
        Layers.Define("UIProjector");
        Layers.Define("AdventureTilemap");
        BattleShaders.Register();
        RoadShader.Register();
    }
}
