namespace Corvel.Engine;

public enum WorkKind
{
    /// <summary>Code that waited for something goes on.</summary>
    GoingOn,

    /// <summary>Components begin.</summary>
    Starting,

    /// <summary>Components do what they do in each frame.</summary>
    Updating,

    /// <summary>Components wake or sleep with their object.</summary>
    Switching,

    /// <summary>A file becomes an asset.</summary>
    Reading,

    /// <summary>A template becomes objects.</summary>
    Copying,

    LayingOut,

    /// <summary>Shapes become pixels.</summary>
    Painting,

    /// <summary>Tells the paper what to show.</summary>
    Drawing,

    /// <summary>Pixels go to the graphics device.</summary>
    Uploading,

    /// <summary>Pixels come back from the graphics device.</summary>
    Fetching,

    /// <summary>The paper shows what was drawn, and waits for the device where that is full.</summary>
    Presenting,
}
