namespace Corvel.UI;

/// <summary>What others have made and the game contains.</summary>
public sealed class CreditsViewModel : IViewModel
{
    [Inject] ILocalizationProvider _localization = null!;

    readonly Credits _credits = Resources.Load<Credits>("credits/Credits")!;

    public IEnumerable<CreditViewModel> Fonts => Show(_credits.Fonts);

    public IEnumerable<CreditViewModel> Libraries => Show(_credits.Libraries);

    /// <summary>The terms of a work, below the name of who made it.</summary>
    public MessagePopupData GetLicence(string name)
    {
        var work = _credits.Fonts.Concat(_credits.Libraries).First(work => work.Name == name);
        return new(name, $"{work.By}\n\n{Resources.Load<string>($"credits/{work.Licence}")!.Trim()}");
    }

    IEnumerable<CreditViewModel> Show(IEnumerable<CreditedWork> works) =>
        works.Select(work => new CreditViewModel(work.Name, work.By, _localization.Get("Credits.Licence", work.Licence)));
}

public sealed record CreditViewModel(string Name, string By, string Licence) : IViewModel;

/// <summary>Written in assets/credits, with each licence beside it.</summary>
public sealed class Credits : DataAsset
{
    public List<CreditedWork> Fonts { get; set; } = [];

    public List<CreditedWork> Libraries { get; set; } = [];
}

[SettingGroup]
public sealed class CreditedWork
{
    public string Name { get; set; } = "";

    /// <summary>As the owners of the work write it.</summary>
    public string By { get; set; } = "";

    /// <summary>The short name under which a licence is known.</summary>
    public string Licence { get; set; } = "";
}
