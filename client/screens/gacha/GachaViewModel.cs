namespace Corvel.UI.Meta;

/// <summary>What the player can call for, and who came at the last call.</summary>
public sealed class GachaViewModel : IViewModel
{
    readonly ILocalizationProvider _texts;

    public GachaViewModel(IReadOnlyList<GachaDataViewModel> gachas, ILocalizationProvider texts)
    {
        if (gachas.Count == 0) throw new ArgumentException("No offer definitions available.", nameof(gachas));
        (AvailableGachas, SelectedGacha, _texts) = (gachas, gachas[0], texts);
    }

    public IReadOnlyList<GachaDataViewModel> AvailableGachas { get; private set; }

    public GachaDataViewModel SelectedGacha { get; private set; }

    public IEnumerable<TabViewModel> Tabs =>
        AvailableGachas.Select(gacha => new TabViewModel(gacha, gacha.Definition.NameLocalizationId!, gacha == SelectedGacha));

    public bool ShouldShowTabNavigation => AvailableGachas.Count > 1;

    public GachaResultsViewModel Results { get; private set; } = new([], _ => false);

    public string Title => SelectedGacha.OnTheAir is { } pool ? _texts.Get("GachaView.OnTheAir.Title", _texts.Get(pool.First.NameKey)) : "";

    public string Text => SelectedGacha.OnTheAir is { } pool
        ? _texts.Get("GachaView.OnTheAir.Text", PostDate.Format(_texts, pool.Definition.EndDate), _texts.Get(pool.First.NameKey))
        : _texts.Get("GachaView.Text");

    /// <summary>The same ones, with others on the air.</summary>
    public void Renew(IReadOnlyList<GachaDataViewModel> gachas) =>
        (AvailableGachas, SelectedGacha) = (gachas, gachas.First(gacha => gacha.Definition == SelectedGacha.Definition));

    public void SelectGacha(GachaDataViewModel selectedGacha) => SelectedGacha = selectedGacha;

    public void ShowResults(GachaResultsViewModel results) => Results = results;

    public void ClearResults() => Results = new([], _ => false);
}
