namespace Corvel.Battle.HUD.Highlight;

/// <summary>Lifts an enemy, nearer rows before those behind, and its bars in front of all enemies.</summary>
sealed class EnemyHighlighter(
    IEnumerable<Canvas> canvases, IEnumerable<Renderer> hudRenderers, SortingGroup enemySortingGroup, int rowSortingOrderOffset, int hudSortingOrderOffset)
    : TargetHighlighter
{
    readonly Lifted[] _canvases = Lifted.Remember(canvases);
    readonly Lifted[] _hudRenderers = Lifted.Remember(hudRenderers);
    readonly Lifted[] _enemySortingGroup = Lifted.Remember([enemySortingGroup ?? throw new ArgumentNullException(nameof(enemySortingGroup))]);

    public override void EnableHighlight(string highlightLayer)
    {
        Lift(_canvases, highlightLayer, hudSortingOrderOffset);
        Lift(_hudRenderers, highlightLayer, hudSortingOrderOffset);
        Lift(_enemySortingGroup, highlightLayer, rowSortingOrderOffset);
    }

    public override void DisableHighlight()
    {
        PutBack(_canvases);
        PutBack(_hudRenderers);
        PutBack(_enemySortingGroup);
    }
}
