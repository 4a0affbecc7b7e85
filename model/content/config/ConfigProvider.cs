/*
 * Answers configuration lookups from a dictionary built once out of the container's entries. The
 * named getters go through GetConfig, which relies on TryFindConfig to choose the field by the
 * requested type and throws when the key is absent.
 */
namespace Corvel.Model;

[ContentTypeProvider("ConfigData", "JsonConfigData", "JsonConfigData", typeof(ConfigContainer), false)]
public sealed class ConfigProvider : IConfigProvider
{
    readonly Dictionary<string, ConfigDefinition> _definitions;

    /// <summary>
    /// A repeated id makes ToDictionary throw, so duplicates stop construction. Records added to
    /// the table later are not seen here.
    /// </summary>
    public ConfigProvider(ConfigContainer container) =>
        _definitions = container.Definitions.ToDictionary(definition => definition.Id);

    public T GetConfig<T>(string id) =>
        TryFindConfig<T>(id, out var value) ? value : throw new KeyNotFoundException($"Config {id} was not found.");

    public bool TryFindConfig<T>(string id, out T value)
    {
        var exists = _definitions.TryGetValue(id, out var definition);
        value = default!;
        // Text comes first and without a null check, so a missing key or a blank text gives ""
        // instead of null.
        if (typeof(T) == typeof(string))
            value = (T)(object)TextOf(definition);
        else if (definition is not null && typeof(T) == typeof(long))
            value = (T)(object)definition.LongValue;
        else if (definition is not null && typeof(T) == typeof(bool))
            value = (T)(object)definition.BoolValue;
        else if (definition?.FixedPointValue is T number)
            value = number;
        // Reports only whether the key exists, not whether the type fitted: asking an existing key
        // for an int gives 0 and true.
        return exists;
    }

    public string GetBasicGeneratorName() => GetConfig<string>("ResourceGenerator.BasicGenerator.Name");

    public string GetBasicGeneratorUpgradeTokenId() => GetConfig<string>("ResourceGenerator.BasicGenerator.Token");

    public string GetBulletinBoardUpgradeTokenId() => GetConfig<string>("BulletinBoard.Upgrade.Token");

    /// <summary>
    /// Reads a long because an int request would yield 0, then keeps the low 32 bits: 4294967301
    /// becomes 5.
    /// </summary>
    public int GetMaxLocalizationId() => unchecked((int)GetConfig<long>("BulletinBoard.MaxQuestNameOptions"));

    public long GetGamingTableSlotCooldownDuration() => GetConfig<long>("GamingTable.SlotCooldownDuration");

    public string GetGamingTableSlotCooldownSkipPrice() => GetConfig<string>("GamingTable.SlotCooldownSkipPrice");

    public int GetInitialGamingTableOpenSlotCount() => unchecked((int)GetConfig<long>("GamingTable.InitialOpenSlotCount"));

    /// <summary>
    /// Hands out the live dictionary, not a copy.
    /// </summary>
    public IReadOnlyDictionary<string, object?> GetDataEntryCollections() => new Dictionary<string, object?>
    {
        [nameof(_definitions)] = _definitions,
    };

    /// <summary>A blank text counts as none.</summary>
    static string TextOf(ConfigDefinition? definition) =>
        string.IsNullOrWhiteSpace(definition?.StringValue) ? "" : definition.StringValue;
}
