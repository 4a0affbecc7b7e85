namespace Corvel.Battle.HUD.Highlight;

/// <summary>Lifts a portrait with everything that lies on it.</summary>
sealed class CharacterHighlighter(IEnumerable<Canvas> canvases, IEnumerable<Renderer> renderers) : TargetHighlighter
{
    readonly Lifted[] _canvases = Lifted.Remember(canvases);
    readonly Lifted[] _renderers = Lifted.Remember(renderers);

    public override void EnableHighlight(string highlightLayer)
    {
        Lift(_canvases, highlightLayer);
        Lift(_renderers, highlightLayer);
    }

    public override void DisableHighlight()
    {
        PutBack(_canvases);
        PutBack(_renderers);
    }
}
