namespace Corvel.Battle.HUD.Highlight;

/// <summary>Lifts a gem.</summary>
sealed class GemHighlighter(IEnumerable<Renderer> renderers) : TargetHighlighter
{
    readonly Lifted[] _renderers = Lifted.Remember(renderers);

    public override void EnableHighlight(string highlightLayer) => Lift(_renderers, highlightLayer);

    public override void DisableHighlight() => PutBack(_renderers);
}
