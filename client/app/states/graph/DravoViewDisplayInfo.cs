namespace Orlend.Sdk.StateManagement.Dravo;

/// <summary>The views that a node shows and hides when its state is entered and when it is left.</summary>
public sealed class DravoViewDisplayInfo
{
    static readonly DravoViewDisplayInfo Empty = new();

    public IReadOnlyCollection<View> OnEnterShowViews { get; private init; } = [];

    public IReadOnlyCollection<View> OnEnterHideViews { get; private init; } = [];

    public IReadOnlyCollection<View> OnExitShowViews { get; private init; } = [];

    public IReadOnlyCollection<View> OnExitHideViews { get; private init; } = [];

    public IEnumerable<View> AllViews => [.. OnEnterShowViews, .. OnEnterHideViews, .. OnExitShowViews, .. OnExitHideViews];

    public static DravoViewDisplayInfo FromNode(UiNode? node) => node is not { Kind: UiNodeKind.UINode } ? Empty : new()
    {
        OnEnterShowViews = FindViews(node.EnterShow),
        OnEnterHideViews = FindViews(node.EnterHide),
        OnExitShowViews = FindViews(node.ExitShow),
        OnExitHideViews = FindViews(node.ExitHide),
    };

    /// <summary>The live views behind the references, each once.</summary>
    public static IReadOnlyCollection<View> FindViews(IEnumerable<ViewReference> references) =>
        [.. references.SelectMany(reference => Views.Find(reference.Category, reference.View)).Distinct()];

    /// <exception cref="InvalidOperationException">A view would be seen before its state is entered.</exception>
    public void ValidateViews()
    {
        if (AllViews.FirstOrDefault(view => !view.StartsHidden) is { } view)
            throw new InvalidOperationException(
                $"View {view.ViewName} (category {view.Category}, game object {view.Owner.Name}) does not have Behavior At Start set to Hide");
    }
}
