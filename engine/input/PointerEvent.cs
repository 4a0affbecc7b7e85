namespace Corvel.Engine;

using System.Numerics;

/// <summary>A touch as the interface sees it, from the first contact to the last.</summary>
public sealed class PointerEvent
{
    public int FingerId { get; internal init; }

    public Vector2 Position { get; internal set; }

    /// <summary>Way since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Where the touch began.</summary>
    public Vector2 PressPosition { get; internal set; }

    /// <summary>The object that was pressed.</summary>
    public SceneObject? Pressed { get; internal set; }

    /// <summary>What the finger is over now.</summary>
    public SceneObject? Over { get; internal set; }

    /// <summary>The touch has become a drag, so that it clicks nothing any more.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>Set by whoever has answered the touch already.</summary>
    public bool ClicksNothing { get; set; }

    /// <summary>Turns of the wheel.</summary>
    public float Wheel { get; internal set; }

    internal SceneObject? Dragged { get; set; }
}
