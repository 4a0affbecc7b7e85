namespace Corvel.UI.Meta;

/// <summary>Some of those who may answer, and how likely it is that one of them does.</summary>
public sealed class GachaPoolViewModel(GachaPoolDefinition definition, int weight, int weightBefore, int totalWeight, ICharacterUpgradeProvider characters, ILocalizationProvider texts) : IViewModel
{
    public GachaPoolDefinition Definition => definition;

    public string NameKey => definition.NameLocalizationId!;

    /// <summary>How far its part of the bar of all chances reaches, from 0 to 1.</summary>
    public float Reach { get; } = (float)(weightBefore + weight) / totalWeight;

    public string Percentage { get; } = texts.Get("Generic.Percent", (double)weight / totalWeight);

    public Color PoolColor { get; } = Color.TryParse(definition.ColorCode!, out var color) ? color : Color.White;

    public IReadOnlyList<GachaFaceViewModel> Heroes { get; } =
        [.. definition.PoolItems.Select(item => characters.GetDefinition(item.ItemId)).Select(hero => new GachaFaceViewModel(hero))];

    public GachaFaceViewModel First => Heroes[0];

    public bool IsOneAlone => Heroes.Count == 1;

    public string AloneText => texts.Get("GachaView.Chances.Only", texts.Get(First.NameKey));
}

/// <summary>Somebody who may answer.</summary>
public sealed record GachaFaceViewModel(CharacterDefinition Definition) : IViewModel
{
    public string NameKey => Definition.RosterNameKey;

    public string ImagePath => Definition.PortraitImagePath;

    public FactionColor Faction => Definition.Faction;
}
