namespace Corvel.Model.Lab;

using Orlend.Sdk.ModelFramework;
using Newtonsoft.Json;

/// <summary>The floor that the player has reached in each lab.</summary>
public sealed class LabProgressModel : Model
{
    const int FirstFloor = 1;

    [JsonProperty]
    OrderedDictionary<string, int> _variantProgress = [];

    string? _activeLabId;

    /// <summary>The lab whose battle is being set up or fought. It is forgotten when the game closes.</summary>
    [JsonIgnore]
    public string? ActiveLabId
    {
        get => _activeLabId;
        set
        {
            ThrowIfNotRecognized(value);
            _activeLabId = value;
        }
    }

    /// <summary>Up to where the climb has been shown to the player.</summary>
    [JsonIgnore]
    public int LastAnimatedLabFloorNumber { get; set; }

    public int ActiveFloor => GetCurrentFloor(ActiveLabId!);

    /// <summary>Some lab has not been won once.</summary>
    public bool AnyProgressOnFirstFloor => _variantProgress.ContainsValue(FirstFloor);

    public bool HasWonAnyFloor => _variantProgress.Values.Any(floor => floor > FirstFloor);

    public int GetCurrentFloor(string variantId)
    {
        variantId.ThrowIfNullOrEmpty(nameof(variantId));
        return _variantProgress.TryGetValue(variantId, out var floor)
            ? floor
            : throw new InvalidOperationException($"{variantId} is not found");
    }

    /// <summary>Opens the first floor of every lab that is new to the player.</summary>
    public void SyncProgress(ILabDefinitionProvider labDefinitionProvider)
    {
        foreach (var variant in labDefinitionProvider.AllVariants)
            _variantProgress.TryAdd(variant.Id, FirstFloor);
    }

    public void RecordVictoryOnActiveFloor()
    {
        ActiveLabId.ThrowIfNullOrEmpty(nameof(ActiveLabId));
        _variantProgress[ActiveLabId] = ActiveFloor + 1;
    }

    public void ThrowIfNotRecognized(string? variantId)
    {
        if (variantId is null || !_variantProgress.ContainsKey(variantId))
            throw new InvalidOperationException($"Lab variant with id {variantId} is not recognized");
    }
}
