namespace Corvel.UI;

using System.Collections;

/// <summary>
/// Stands in for the rows of a list as long as the view model has none to show, not even an empty list: nothing at first, then
/// dark paper in their places, and a word when it takes long. What has come lights up from the top.
/// </summary>
public sealed class LoadingRowsBinding : BindingBase
{
    const float QuietSeconds = .3f, PatientSeconds = 5, FadeSeconds = .25f, SecondsBetweenLines = .08f;

    readonly List<CanvasGroup> _papers = [];
    bool _isLoading;
    double _since;

    /// <summary>What the rows will be made from; the papers are as large.</summary>
    [Setting] SceneObject _row = null!;

    /// <summary>One of the papers.</summary>
    [Setting] SceneObject _paper = null!;

    [Setting] GridLayout _places = null!;

    /// <summary>Shows when it takes long.</summary>
    [Setting] SceneObject _apology = null!;

    public override IReadOnlyList<Type> ExpectedTypes { get; } = [typeof(IEnumerable)];

    public override void Bind()
    {
        var isLoading = GetValueFromDataContext<IEnumerable>() is null;
        if (isLoading == _isLoading) return;
        (_isLoading, _since) = (isLoading, Time.UnscaledNow);
        _apology.SetActive(false);
    }

    protected override void OnUpdate()
    {
        var passed = Time.UnscaledNow - _since;
        if (_isLoading)
        {
            if (passed >= QuietSeconds && _papers is []) LayPapers();
            if (passed >= PatientSeconds) _apology.SetActive(true);
            return;
        }
        for (var i = _papers.Count - 1; i >= 0; i--)
        {
            _papers[i].Alpha = (float)Math.Clamp(1 - (passed - i / _places.Columns * SecondsBetweenLines) / FadeSeconds, 0, 1);
            if (_papers[i].Alpha == 0 && i == _papers.Count - 1) TakePaper(i);
        }
    }

    /// <summary>As many as the window shows.</summary>
    void LayPapers()
    {
        _places.CellSize = _row.Get<Rectangle>()!.Size;
        var lines = (int)MathF.Ceiling(_places.Rectangle.Height / (_places.CellSize.Y + _places.Spacing.Y));
        for (var i = 0; i < lines * _places.Columns; i++)
        {
            var paper = _paper.Copy(_places.Owner);
            paper.SetActive(true);
            _papers.Add(paper.GetOrAdd<CanvasGroup>());
        }
    }

    void TakePaper(int index)
    {
        _papers[index].Owner.Destroy();
        _papers.RemoveAt(index);
    }
}
