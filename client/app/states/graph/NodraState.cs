namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>The state that a node of the screen graphs stands for.</summary>
public sealed class NodraState(UiNode node, bool isNested) : ApplicationStateBase
{
    const string PopupSuffix = "PopupState";

    public UiNode Node { get; } = node;

    public override string Id { get; } = node.Name;

    public override bool Nested { get; } = isNested;

    /// <summary>False when a way out of the node leads nowhere: leaving it goes straight to the next node.</summary>
    public bool HasReturnConnection { get; internal set; } = true;

    /// <summary>False for the first screen of a graph within another: it returns without naming where to.</summary>
    public bool HasReturnState { get; internal set; } = true;

    public bool IsPopup => Id.EndsWith(PopupSuffix, StringComparison.Ordinal);
}
