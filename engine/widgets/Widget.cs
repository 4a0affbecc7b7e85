namespace Corvel.Engine;

/// <summary>Something on a canvas that answers touches while it is allowed to.</summary>
public abstract class Widget : Component
{
    /// <summary>The widget's own switch.</summary>
    public bool Interactable { get; set; } = true;

    /// <summary>It answers now: neither it nor a group above is switched off.</summary>
    public bool CanAnswer => Interactable && IsActiveAndEnabled && CanvasGroup.Allows(Owner);
}
