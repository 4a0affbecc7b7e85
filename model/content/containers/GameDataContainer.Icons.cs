/*
 * Turns ids and colours into the asset paths of pictures. Paths for ids come from the content
 * records, so what an unknown id does depends on the lookup used: Get throws, Find gives null.
 * Paths for colours come from the templates, which Colored fills after checking the colour.
 */
namespace Corvel.Model;

/// <summary>Where screens find the pictures of currencies, items and colours.</summary>
public sealed partial class GameDataContainer
{
    /// <summary>
    /// The placeholder receives the colour's name, so a colour named Red would give
    /// UI_Common[Icon_Gem_Red]. Renaming a colour therefore changes the paths that are looked up.
    /// </summary>
    public const string GemIconTemplate = "UI_Common[Icon_Gem_{0}]";
    public const string GemSmallIconTemplate = "UI_Common[Icon_Gem_Small_{0}]";
    public const string GemStrokedIconTemplate = "UI_Common[Gem_{0}_Stroked]";
    public const string CharacterCardBorderTemplate = "UI_Common[Frame_CharacterCard_Border_{0}]";
    public const string CharacterCardHeaderTemplate = "UI_Common[Frame_CharacterCard_Header_{0}]";
    public const string CharacterCardFooterTemplate = "UI_Common[Frame_CharacterCard_Footer_{0}]";
    public const string ColorTeamSelectBackdropTemplate = "UI_Story[Team_Selection_Backdrop_{0}]";
    public const string EquipmentColorBackgroundTemplate = "UI_Inventory[item_backdrop_{0}]";

    /// <summary>
    /// Throws for an unknown currency; null means that the currency exists but names no icon.
    /// </summary>
    public string? GetCurrencyIconPath(string currencyId) =>
        CurrencyDefinitions.Get(currencyId, $"Currency with id {currencyId} not found!").CurrencyIconDefinition;

    /// <summary>
    /// Null covers both an unknown currency and one without an animated icon, so callers cannot
    /// tell them apart.
    /// </summary>
    public string? GetAnimatedCurrencyIconPath(string currencyId) =>
        CurrencyDefinitions.Find(currencyId)?.AnimatedCurrencyIconDefinition;

    public string GetEquipmentIconPath(string equipmentId) =>
        EquipmentItemDefinitions.Get(equipmentId, $"Equipment definition with id {equipmentId} not found!").GetIconDefinition;

    public string GetGeneratorIconPath(string generatorId) =>
        ResourceGeneratorItemDefinitions.Get(generatorId, $"Generator definition with id {generatorId} not found!").GetIconDefinition;

    public string GetShardIconPath(string itemId) => GetShardItemDefinitionWithId(itemId).GetIconDefinition;

    /// <summary>
    /// Demands that the id exists, while GetLootDropDefinitionWithId returns null for the same
    /// unknown id.
    /// </summary>
    public string? GetLootDropIconPath(string itemId) =>
        LootDropDefinitions.Get(itemId, $"Loot drop definition with id {itemId} not found!").ArtAssetId;

    public string GetColorIconPath(FactionColor color) => Colored(GemIconTemplate, color);

    public string GetColorSmallIconPath(FactionColor color) => Colored(GemSmallIconTemplate, color);

    public string GetColorStrokedIconPath(FactionColor color) => Colored(GemStrokedIconTemplate, color);

    public string GetCharacterCardBorderPath(FactionColor color) => Colored(CharacterCardBorderTemplate, color);

    public string GetCharacterCardHeaderPath(FactionColor color) => Colored(CharacterCardHeaderTemplate, color);

    public string GetCharacterCardFooterPath(FactionColor color) => Colored(CharacterCardFooterTemplate, color);

    /// <summary>
    /// Shares the card header's picture, so a change to that template reaches the portrait bar too.
    /// </summary>
    public string GetPortraitFactionBarIconPath(FactionColor color) => GetCharacterCardHeaderPath(color);

    public string GetFullBackdropColorIconPath(FactionColor color) => Colored(ColorTeamSelectBackdropTemplate, color);

    public string GetEquipmentColorBackgroundPath(FactionColor color) => Colored(EquipmentColorBackgroundTemplate, color);

    /// <summary>
    /// Runs anew on each enumeration, and keeps nulls and repeated paths.
    /// </summary>
    public IEnumerable<string?> GetAllGemAbilityOwnersAbilityIconsAssets() =>
        GemAbilityOwnerDefinitions.Select(owner => owner.IconAsset);

    static string Colored(string template, FactionColor color)
    {
        // Checked before formatting, because an undefined enum value would print as its number and
        // yield a path that looks plausible.
        color.ThrowIfNotDefined(nameof(color));
        return string.Format(System.Globalization.CultureInfo.InvariantCulture, template, color);
    }
}
