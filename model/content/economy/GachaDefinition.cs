namespace Corvel.Model.Ged;

using System.Globalization;
using System.Text.RegularExpressions;
using Newtonsoft.Json;

/// <summary>A pull that players can buy: it draws first a pool, then an item from it.</summary>
[ContentType("Gachas", "Gacha", "{ContentType}", true)]
public sealed partial class GachaDefinition : IGameDataEntry, IValidData
{
    readonly Lazy<IReadOnlyList<GachaPoolData>> _pools;
    readonly Lazy<IReadOnlySet<string>> _tags;

    public GachaDefinition()
    {
        _pools = new(() =>
        [
            .. PoolPattern().Matches(PoolString ?? "").Select(match => new GachaPoolData(
                match.Groups["PoolName"].Value,
                int.Parse(match.Groups["PoolWeight"].Value, CultureInfo.InvariantCulture))),
        ]);
        _tags = new(() => new OrderedSet<string>([.. TagParser.ParseTags(TagString), Id]));
    }

    [Required]
    [StringValidation(@"^\w+$")]
    public string Id { get; init; } = null!;

    /// <summary>The pools and their weights: <c>Standard 90, Featured 10</c>.</summary>
    public string? PoolString { get; init; }

    public string? TagString { get; init; }

    /// <summary>What a pull costs in either of two currencies, as item texts with negative amounts.</summary>
    public string? CostA { get; init; }

    public string? CostB { get; init; }

    public string? TenCostA { get; init; }

    public string? TenCostB { get; init; }

    public string? NameLocalizationId { get; init; }

    [JsonIgnore]
    public IReadOnlyList<GachaPoolData> Pools => _pools.Value;

    /// <summary>The tags of the text and the id.</summary>
    [JsonIgnore]
    public IReadOnlySet<string> Tags => _tags.Value;

    public void ThrowIfInvalid()
    {
        if (Pools.Count == 0)
            throw new InvalidDataException(
                $"The pool string didnt result in any pools in GachaDefinition with Id: {Id}. Poolstring was: {PoolString}");
    }

    [GeneratedRegex(
        @"(?<PoolName>\w+)\s(?<PoolWeight>\d+),?\s?", RegexOptions.IgnoreCase | RegexOptions.CultureInvariant)]
    private static partial Regex PoolPattern();
}

/// <summary>A pool of a gacha and how likely it is.</summary>
public readonly record struct GachaPoolData(string PoolName, int Weight);
