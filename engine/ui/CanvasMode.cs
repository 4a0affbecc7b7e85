namespace Corvel.Engine;

/// <summary>Where a canvas stands.</summary>
public enum CanvasMode
{
    /// <summary>On the screen itself, whatever the cameras do.</summary>
    Screen,

    /// <summary>Before one camera, which it always fills.</summary>
    Camera,

    /// <summary>In the world, at its own place and size.</summary>
    World,
}
