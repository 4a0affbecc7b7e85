namespace Corvel.Model.Tests.Content;

using Newtonsoft.Json;
using Source.Model.Common.CustomJsonConverters;

/// <summary>Reads records as the game reads its documents. Apostrophes may stand for quotes.</summary>
static class ContentReader
{
    static readonly JsonConverter[] s_converters =
    [
        new AbilityDefinitionConverter(),
        new BattleDataContainerConverter(),
        new BattleLevelDefinitionConverter(),
        new EnemyWaveDefinitionConverter(),
        new EnemyLayoutDefinitionConverter(),
        new BattleLevelOptionalConfigurationsConverter(),
    ];

    public static T Read<T>(string json) => (T)Read(typeof(T), json);

    public static object Read(Type type, string json) => JsonConvert.DeserializeObject(json, type, s_converters)!;
}
