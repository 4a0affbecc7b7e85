/*
 * Builds keys for heroes, items, places and dates and looks up their texts. Each Get ends in
 * GetInternal, which asks the base provider, turns a missing text into its key, puts in line
 * breaks and, for Thai, runs the result through ThaiFontAdjuster. An InventoryItem that is a hero
 * brings its own keys; other items, and any ItemAmountDefinition, get one in
 * GetItemValueWithTemplate. The language event sets the Thai flag, which Get hands on and GetRaw
 * leaves out.
 */
namespace Corvel.Localization;

using System.Globalization;

/// <summary>
/// Gives screens their texts. A missing text shows as its key and leaves a line in the log, so that no screen fails for it.
/// Bindings may call the functions that name heroes, items and places.
/// </summary>
public sealed class CorvelLocalizationProvider : LocalizationProvider, ICorvelLocalizationProvider, IViewModel
{
    /// <summary>
    /// {0} is the item type and {1} the id: a piece of equipment gives "Item.Equipment.Name." and
    /// its LocalizationId.
    /// </summary>
    const string ItemNameTemplate = "Item.{0}.Name.{1}";
    const string ItemDescriptionTemplate = "Item.{0}.Description.{1}";
    const string FloorDefinition = "Lab.Floor";
    const string FactionDefinition = "FactionColor";

    [Inject] ILoggingService _loggingService = null!;
    [Inject(optional: true)] GameDataContainer? _gameData = null;
    bool _useThaiFontAdjuster;

    public CorvelLocalizationProvider(string defaultLanguage) : base(defaultLanguage) =>
        OnLanguageChanging += language => _useThaiFontAdjuster = language.StartsWith("th", StringComparison.OrdinalIgnoreCase);

    /// <summary>
    /// The empty array picks the overload with arguments; Get(key) alone would call itself without
    /// end.
    /// </summary>
    public string Get(string key) => Get(key, []);

    public override string Get(string textId, params object?[] arguments) => GetInternal(textId, _useThaiFontAdjuster, arguments);

    public string GetRaw(string key, params object?[] arguments) => GetInternal(key, false, arguments);

    // --- Names ---

    public string GetChapterAndMission(StoryMissionDefinition mission) =>
        Get("Story.ChapterAndMission", mission.ChapterNumber, mission.MissionNumber);

    public string GetLabFloor(int floorNumber) => Get(FloorDefinition, floorNumber);

    public string GetFaction(FactionColor faction) => Get($"{FactionDefinition}.{faction}");

    public string GetCharacterRosterName(InventoryItem item) => Get(item.RosterNameKey!);

    public string GetCharacterVariantName(InventoryItem item) => Get(item.VariantNameKey!);

    public string GetItemName(InventoryItem item) => item.IsItemType(ItemType.Character)
        ? GetCharacterRosterName(item)
        : GetItemValueWithTemplate(item.DefinitionId, item.ItemType, ItemNameTemplate);

    public string GetItemDescription(InventoryItem item) => item.IsItemType(ItemType.Character)
        ? GetCharacterVariantName(item)
        : GetItemValueWithTemplate(item.DefinitionId, item.ItemType, ItemDescriptionTemplate);

    /// <summary>Whom clothes fit, and what they add: such as "For Dawn heroes, Attack +15".</summary>
    public string DescribeClothes(InventoryItem clothes)
    {
        // Only what the clothes add is named: an attack of 15 and a health of 0 give the attack
        // alone. The cast drops any fraction.
        var numbers = new[] { ("Attack", clothes.MaxAttack), ("Health", clothes.MaxHealth) }.Where(static number => number.Item2 > 0)
            .Select(number => $"{Get($"CharacterDetails.{number.Item1}")} +{GroupedNumber.Write((long)number.Item2)}");
        // The wearer goes in front before the joining, so clothes without numbers leave no stray
        // comma.
        return string.Join(", ", numbers.Prepend(Get("Shop.Confirm.Wearer", GetFaction(clothes.Faction))));
    }

    /// <summary>What it is called and where it comes from.</summary>
    public Explanation ExplainCurrency(string definitionId) => new(Get($"Item.Currency.Name.{definitionId}"), Get($"Item.Source.{definitionId}"));

    /// <summary>
    /// Heroes are no special case here: the template serves whatever the type.
    /// </summary>
    public string GetItemName(ItemAmountDefinition item) => GetItemValueWithTemplate(item.DefinitionId, item.ItemType, ItemNameTemplate);

    public string GetItemDescription(ItemAmountDefinition item) =>
        GetItemValueWithTemplate(item.DefinitionId, item.ItemType, ItemDescriptionTemplate);

    /// <summary>Such as "1 Jan 00:00", on the clock of the game service.</summary>
    public string FormatLocalDateTime(long unixMilliseconds)
    {
        var time = DateTimeOffset.FromUnixTimeMilliseconds(unixMilliseconds).UtcDateTime;
        // The months are one text of twelve names parted by single spaces, January first. Month
        // counts from 1, so 0 milliseconds, a day in January, gives index 0. A space inside a name
        // would shift those after it.
        return Get("Generic.DayAndTime", time.Day, Get("Generic.Months").Split(' ')[time.Month - 1], time);
    }

    /// <summary>"en" of "en-US".</summary>
    public static string GetShortLanguageCode(string code) => code.Split('-')[0];

    /// <summary>"US" of "en-US".</summary>
    public static string GetLanguageCountryCode(string code) => code[(code.IndexOf('-') + 1)..];

    string GetItemValueWithTemplate(string definitionId, ItemType itemType, string template)
    {
        // Pieces of one set share their texts.
        var id = itemType == ItemType.Equipment ? GetEquipment(definitionId).LocalizationId : definitionId;
        return Get(string.Format(CultureInfo.InvariantCulture, template, itemType, id));
    }

    /// <summary>
    /// Throws, also when no game data was injected, before GetInternal is reached, so the error
    /// goes to the caller and does not show as a key.
    /// </summary>
    EquipmentItemDefinition GetEquipment(string id) => _gameData?.GetEquipmentItemDefinitionWithId(id)
        ?? throw new InvalidOperationException($"There is no equipment with the id {id}.");

    string GetInternal(string key, bool allowAdjustment, object?[] arguments)
    {
        string text;
        try
        {
            text = base.Get(key, arguments);
        }
        catch (InvalidOperationException exception)
        {
            _loggingService.Error(() => BindingBase.AtWork is { } binding ? $"{exception.Message}, asked by {binding}" : exception.Message);
            return key;
        }
        // Texts hold a line break as a backslash and an n, two signs that become one here.
        text = text.Replace("\\n", "\n", StringComparison.Ordinal);
        return allowAdjustment ? ThaiFontAdjuster.Adjust(text) : text;
    }
}
