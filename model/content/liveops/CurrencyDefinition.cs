namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>A currency.</summary>
public sealed class CurrencyDefinition : IGameDataEntry
{
    readonly Lazy<ISet<string>> tags;

    public CurrencyDefinition() => tags = new(() => TagParser.ParseTags(TagText));

    public string Id { get; init; } = null!;

    [JsonProperty("Tags")]
    public string? TagText { get; init; }

    [JsonIgnore]
    public ISet<string> Tags => tags.Value;

    public ItemType ItemType => ItemType.Currency;
}
