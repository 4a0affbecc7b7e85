/*
 * Describes a special gem by its id, icon and up to ten reactive abilities, each named in a
 * property of its own. OwnedAbilityNames gathers those names into a dictionary by slot, built on
 * first use and then kept. ThrowIfInvalid demands only the id and the first ability.
 */
namespace Corvel.Model.Ged;

using Newtonsoft.Json;

/// <summary>A special gem that brings reactive abilities to the board.</summary>
[ContentType("Gems", "Combat", "{ContentType}", true)]
public sealed class GemAbilityOwnerDefinition : IGameDataEntry, IAbilityOwnerDefinition, IValidData
{
    readonly Lazy<IReadOnlyDictionary<SlotId, string>> _ownedAbilityNames;

    /// <summary>
    /// The init properties are set after the constructor has run, so the names must be read lazily;
    /// reading them here would find only nulls. Their order decides the slot, and a gap stays a
    /// gap: with only the first and third names set, the keys are Reactive1 and Reactive3.
    /// </summary>
    public GemAbilityOwnerDefinition() =>
        _ownedAbilityNames = new(() => Ged.OwnedAbilityNames.FromSlot(SlotId.Reactive1,
            Reactive1AbilityName, Reactive2AbilityName, Reactive3AbilityName, Reactive4AbilityName,
            Reactive5AbilityName, Reactive6AbilityName, Reactive7AbilityName, Reactive8AbilityName,
            Reactive9AbilityName, Reactive10AbilityName));

    /// <summary>Also the id by which effects turn gems into this one.</summary>
    public string Id { get; init; } = null!;

    public string Reactive1AbilityName { get; init; } = null!;

    public string? Reactive2AbilityName { get; init; }

    public string? Reactive3AbilityName { get; init; }

    public string? Reactive4AbilityName { get; init; }

    public string? Reactive5AbilityName { get; init; }

    public string? Reactive6AbilityName { get; init; }

    public string? Reactive7AbilityName { get; init; }

    public string? Reactive8AbilityName { get; init; }

    public string? Reactive9AbilityName { get; init; }

    public string? Reactive10AbilityName { get; init; }

    [AddressableAsset(Required = false)]
    public string? IconAsset { get; init; }

    /// <summary>The player is glad to see it.</summary>
    public bool IsBuff { get; init; }

    /// <summary>
    /// Derived from the ten names, so it is kept out of the JSON.
    /// </summary>
    [JsonIgnore]
    public IReadOnlyDictionary<SlotId, string> OwnedAbilityNames => _ownedAbilityNames.Value;

    public void ThrowIfInvalid()
    {
        Id.ThrowIfNullOrEmpty(nameof(Id));
        Reactive1AbilityName.ThrowIfNullOrEmpty(nameof(Reactive1AbilityName), $"{nameof(GemAbilityOwnerDefinition)} {Id}");
    }
}
