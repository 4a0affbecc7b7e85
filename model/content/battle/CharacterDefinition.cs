/*
 * Describes one hero as a content record and derives from its raw fields what other code asks for:
 * tags, abilities by slot, text keys, asset paths and loot values. Tags and abilities are computed
 * on first read and then kept, because the constructor runs before the init properties have their
 * values. ThrowIfInvalid stops at the first bad field and also checks the derived abilities.
 */
namespace Corvel.Model.Ged;

using System.Diagnostics.CodeAnalysis;
using Newtonsoft.Json;

/// <summary>A hero that players can collect: looks, colour, stats at the first level and abilities.</summary>
[ContentType("Characters", "Characters", "{ContentType}", true)]
[View("Characters", [nameof(Id)])]
public sealed class CharacterDefinition : IGameDataEntry, IValidData, ITaggable, IAbilityOwnerDefinition, ILootDroppable
{
    /// <summary>
    /// Read neither value until the object is fully filled: the first read fixes the result, and a
    /// later change of the source fields would not show.
    /// </summary>
    readonly Lazy<IReadOnlySet<string>> _tags;
    readonly Lazy<IReadOnlyDictionary<SlotId, string>> _ownedAbilityNames;

    public CharacterDefinition()
    {
        // The tags from the text come first, then tier, colour and id. Being a set, it drops
        // repeats, so a text that already names the id adds nothing.
        _tags = new(() => new OrderedSet<string>(
            [.. TagParser.ParseTags(TagText), Tier.ToString(), Faction.ToString(), Id]));
        // The Ged prefix is needed because the property OwnedAbilityNames hides the class of that
        // name here. FromSlot gets only a starting slot and the names, so the place of a name in
        // this list is what ties it to its slot; keep the order.
        _ownedAbilityNames = new(() => Ged.OwnedAbilityNames.FromSlot(SlotId.Activated,
            ActivatedAbilityName,
            Reactive1AbilityName, Reactive2AbilityName, Reactive3AbilityName, Reactive4AbilityName,
            Reactive5AbilityName, Reactive6AbilityName, Reactive7AbilityName, Reactive8AbilityName,
            Reactive9AbilityName, Reactive10AbilityName));
    }

    /// <summary>
    /// Only word characters fit: "Knight_Ice" passes, "Knight-Ice" does not. The id becomes a tag
    /// and part of the text keys, so changing it changes those too.
    /// </summary>
    [Required]
    [StringValidation(@"^(\w+)(_\w+)?$")]
    public string Id { get; init; } = null!;

    /// <summary>The art of the full body.</summary>
    public string ArtAssetId { get; init; } = null!;

    public string PortraitName { get; init; } = null!;

    public Tier Tier { get; init; }

    public FactionColor Faction { get; init; }

    /// <summary>
    /// The default annotation does not set the property. A hero built in code without a value keeps
    /// 0, which ThrowIfInvalid refuses; the same goes for attack and mana.
    /// </summary>
    [NumberRange(1, int.MaxValue)]
    [DefaultValue(1)]
    public int BaseHealth { get; init; }

    [NumberRange(1, int.MaxValue)]
    [DefaultValue(1)]
    public int BaseAttack { get; init; }

    /// <summary>The mana that the activated ability takes.</summary>
    [NumberRange(1, int.MaxValue)]
    [DefaultValue(1)]
    public int MaxMana { get; init; }

    [NumberRange(0.0, 1.0)]
    [DefaultValue(0.1)]
    public FixedPoint CriticalChance { get; init; }

    [NumberRange(1.0, 10.0)]
    [DefaultValue(1.1)]
    public FixedPoint CriticalMultiplier { get; init; }

    /// <summary>
    /// Must be filled to pass ThrowIfInvalid, although its type allows null. The reactive names
    /// have no such check of their own.
    /// </summary>
    public string? ActivatedAbilityName { get; init; } = "";

    public string? Reactive1AbilityName { get; init; } = "";

    public string? Reactive2AbilityName { get; init; } = "";

    public string? Reactive3AbilityName { get; init; } = "";

    public string? Reactive4AbilityName { get; init; } = "";

    public string? Reactive5AbilityName { get; init; } = "";

    public string? Reactive6AbilityName { get; init; } = "";

    public string? Reactive7AbilityName { get; init; } = "";

    public string? Reactive8AbilityName { get; init; } = "";

    public string? Reactive9AbilityName { get; init; } = "";

    public string? Reactive10AbilityName { get; init; } = "";

    /// <summary>Tags besides tier, colour and id, separated by commas.</summary>
    [JsonProperty("Tags")]
    public string? TagText { get; init; } = "";

    [JsonIgnore]
    public IReadOnlySet<string> Tags => _tags.Value;

    [JsonIgnore]
    public IReadOnlyDictionary<SlotId, string> OwnedAbilityNames => _ownedAbilityNames.Value;

    public ItemType ItemType => ItemType.Character;

    /// <summary>
    /// For the id "Knight" this gives "Character_Knight_Name".
    /// </summary>
    public string NameKey => $"Character_{Id}_Name";

    public string RosterNameKey => $"Character_{Id}_RosterName";

    public string VariantNameKey => $"Character_{Id}_VariantName";

    /// <summary>
    /// Kept out of JSON because the getter throws when the portrait name is empty, which would
    /// break writing an incomplete record. The full body path is excluded for the same reason.
    /// </summary>
    [JsonIgnore]
    public string PortraitImagePath
    {
        get
        {
            PortraitName.ThrowIfNullOrEmpty("Empty portrait name for " + Id);
            // The name "Knight" gives "UI_CharacterPortraits[Knight]", an entry within the shared
            // portraits asset.
            return $"UI_CharacterPortraits[{PortraitName}]";
        }
    }

    [JsonIgnore]
    public string FullBodyPrefabPath
    {
        get
        {
            ArtAssetId.ThrowIfNullOrEmpty(nameof(ArtAssetId));
            return "Characters/" + ArtAssetId;
        }
    }

    /// <summary>What flies to the counter when the player gets this character.</summary>
    public string GetFlyingEffectPath(out bool isSprite)
    {
        // The portrait is a sprite, so the flag is always true here; an empty portrait name makes
        // this throw.
        isSprite = true;
        return PortraitImagePath;
    }

    public bool TryGetLootDropValue(LootDropCategoryType category, [NotNullWhen(true)] out string? value)
    {
        // Rarity is a known category for which a definition has no value, so it gives false. A
        // category without a case throws instead, so a new enum member needs its own line here.
        value = category switch
        {
            LootDropCategoryType.ItemType => ItemType.ToString(),
            LootDropCategoryType.Tier => Tier.ToString(),
            LootDropCategoryType.Rarity => null,
            LootDropCategoryType.Faction => Faction.ToString(),
            _ => throw new InvalidOperationException("No enum found " + category),
        };
        return value is not null;
    }

    public void ThrowIfInvalid()
    {
        Id.ThrowIfNullOrEmpty(nameof(Id));
        // Labels the errors below with the hero. It is built after the id check, so the label
        // never lacks an id.
        var record = $"{nameof(CharacterDefinition)} {Id}";
        ArtAssetId.ThrowIfNullOrEmpty(nameof(ArtAssetId), record);
        PortraitName.ThrowIfNullOrEmpty(nameof(PortraitName), record);
        Tier.ThrowIfNotDefined(nameof(Tier), record);
        Faction.ThrowIfNotDefined(nameof(Faction), record);
        BaseHealth.ThrowIfNotPositive(nameof(BaseHealth), record);
        BaseAttack.ThrowIfNotPositive(nameof(BaseAttack), record);
        MaxMana.ThrowIfNotPositive(nameof(MaxMana), record);
        CriticalChance.ThrowIfNegative(nameof(CriticalChance), record);
        CriticalMultiplier.ThrowIfNegative(nameof(CriticalMultiplier), record);
        ActivatedAbilityName.ThrowIfNullOrEmpty(nameof(ActivatedAbilityName), record);
        // This read builds the lazy ability map and fixes it, so validate only after all ability
        // names are set.
        OwnedAbilityNames.ThrowIfNullOrEmpty(nameof(OwnedAbilityNames), record);
    }
}
