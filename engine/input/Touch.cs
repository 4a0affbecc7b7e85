namespace Corvel.Engine;

using System.Numerics;

/// <summary>A finger on the screen, or the mouse while its button is down. Units of the screen, y upwards.</summary>
public readonly record struct Touch(int FingerId, TouchPhase Phase, Vector2 Position, Vector2 Delta)
{
    /// <summary>Where the finger came down.</summary>
    public Vector2 Start { get; init; }

    /// <summary>The frame in which it did.</summary>
    public int Since { get; init; }

    /// <summary>The finger means what was there before. It may still drag.</summary>
    public bool ClicksNothing { get; init; }
}
