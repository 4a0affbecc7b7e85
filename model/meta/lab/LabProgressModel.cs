namespace Corvel.Model.Lab;

using Newtonsoft.Json;
using Orlend.Sdk.ModelFramework;

/// <summary>The floor that the player has reached in each lab.</summary>
public sealed class LabProgressModel : Model
{
    const int FirstFloor = 1;

    [JsonProperty]
    OrderedDictionary<string, int> _variantProgress = [];

    string? activeLabId;

    /// <summary>The lab whose battle is being set up or fought. It is forgotten when the game closes.</summary>
    [JsonIgnore]
    public string? ActiveLabId
    {
        get => activeLabId;
        set
        {
            if (value is null || !_variantProgress.ContainsKey(value))
                throw new InvalidOperationException($"Lab variant with id {value} is not recognized");
            activeLabId = value;
        }
    }

    public int ActiveFloor => GetCurrentFloor(ActiveLabId!);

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
}
