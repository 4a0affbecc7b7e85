namespace Corvel.Engine;

/// <summary>Fades or tints everything below its object, and lets touches reach it or not.</summary>
public sealed class CanvasGroup : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Fades as one sheet, so that nothing shines through from behind something else. That costs time while it fades.</summary>
    public bool FadesAsOne { get; set; }

    /// <summary>Everything below is seen through this colour; white changes nothing. Any other costs time like fading as one sheet.</summary>
    public Color Tint { get; set; } = Color.White;

    /// <summary>Buttons and fields below answer.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>What lies below catches touches; else they go through to what is behind.</summary>
    public bool BlocksInput { get; set; } = true;

    /// <summary>No group above switches off what stands here.</summary>
    internal static bool Allows(SceneObject place)
    {
        for (var above = place; above is not null; above = above.Parent)
            if (above.Get<CanvasGroup>() is { Enabled: true, Interactable: false }) return false;
        return true;
    }
}
