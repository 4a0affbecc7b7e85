/*
 * Builds the table of content definitions, each pairing a content type with a function that turns
 * its bytes into objects. ProvideContentDefinitions writes the simple lists, search records,
 * tutorial and localization by hand, then calls AddProvider for each feature. Feature documents
 * are wrapped in a LazyContentLoader, while tutorial and localization go straight through
 * DeserializeAndMerge; both ways end in that method. It needs the data patches, so every document
 * that uses it declares them as a dependency.
 */
namespace Corvel.Model;

using System.Reflection;
using Newtonsoft.Json;
using JsonSerializer = Orlend.Sdk.Serializers.JsonSerializer;

/// <summary>
/// Lists every document that the game reads and how its bytes become objects. The documents of a feature stay unread until
/// somebody asks for them; then their parts are merged, patched, and handed to the feature's provider.
/// </summary>
public static class GameContentDefinitionProvider
{
    /// <summary>
    /// The dependency is registered under this path and DeserializeAndMerge fetches the patches by
    /// it, so both must use the same value.
    /// </summary>
    const string PatchPath = "DataPatch";

    /// <summary>
    /// GetMethod by name finds only public methods and fails on overloads, so DeserializeAndMerge
    /// must stay public and keep its name to itself.
    /// </summary>
    static readonly MethodInfo DeserializeAndMergeInfo =
        typeof(GameContentDefinitionProvider).GetMethod(nameof(DeserializeAndMerge))!;

    /// <summary>The providers by their type, in the order of their documents.</summary>
    public static IReadOnlyDictionary<Type, ContentTypeProviderAttribute> ContentProviders { get; } =
        Annotated<ContentTypeProviderAttribute>(
        [
            typeof(AdventureDataProvider),
            typeof(BattleDataProvider),
            typeof(CharacterDialogProvider),
            typeof(CharacterProvider),
            typeof(ConfigProvider),
            typeof(DeeplinkProvider),
            typeof(EnemyProvider),
            typeof(FeatureUnlockProvider),
            typeof(GameDataContainer),
            typeof(BrenmoorHeroProvider),
            typeof(PortalProvider),
            typeof(ShopDataContainer),
            typeof(StoryProvider),
            typeof(EnragedClubBossProvider),
            typeof(EventDataProvider),
        ]);

    /// <summary>
    /// Must stay below ContentProviders, because static initializers run in textual order and this
    /// one reads its values. Two providers with the same container type would make a duplicate key
    /// and throw. The last two containers have no provider and are therefore listed by hand.
    /// </summary>
    public static IReadOnlyDictionary<Type, ContentTypeContainerAttribute> ContentContainers { get; } =
        Annotated<ContentTypeContainerAttribute>(
        [
            .. ContentProviders.Values.Select(provider => provider.ContainerType),
            typeof(TutorialDataContainer),
            typeof(LocalizationDataContainer),
        ]);

    /// <summary>What reads the records that do not read themselves. A container without a row needs nothing.</summary>
    public static IReadOnlyDictionary<Type, JsonConverter[]> ContentContainerConverters { get; } = new Dictionary<Type, JsonConverter[]>
    {
        [typeof(GameDataContainer)] =
        [
            new GameDataContainerConverter(),
            new AbilityDefinitionConverter(),
            new ResourceGeneratorDefinitionConverter(),
            new BulletinBoardRequirementDefinitionConverter(),
        ],
        [typeof(AdventureDataContainer)] =
        [
            new AdventureRelicDefinitionConverter(),
            new AdventureMissionDefinitionConverter(),
            new AdventureQuestDefinitionConverter(),
            new AdventureStageDefinitionConverter(),
        ],
        [typeof(CharacterDialogContainer)] = [new CharacterDialogDefinitionConverter()],
        [typeof(BattleDataContainer)] =
        [
            new BattleDataContainerConverter(),
            new BattleLevelDefinitionConverter(),
            new EnemyWaveDefinitionConverter(),
            new EnemyLayoutDefinitionConverter(),
            new BattleLevelOptionalConfigurationsConverter(),
        ],
        [typeof(CharacterContainer)] = [new CharacterLevelDefinitionConverter()],
    };

    public static ContentDefinition[] ProvideContentDefinitions(ILoggingService? loggingService)
    {
        // Kept in a variable because it is used twice: as the source of the dependency that the
        // merged documents share, and as an entry of the list itself.
        var patches = ListOf<DataPatch>(typeof(DataPatch[]).Name, ContentLoad.Server);
        ContentDependency[] patched = [patches.CreateDependency(PatchPath)];
        List<ContentDefinition> definitions =
        [
            new()
            {
                // When several images share a key, the last one in the data wins; without the
                // grouping, ToDictionary would throw on the duplicate.
                Type = nameof(DownloadableImage),
                Deserialize = (data, _) => ReadList<DownloadableImage>(data)
                    .GroupBy(image => image.Key)
                    .ToDictionary(images => images.Key, images => images.Last().Image),
            },
            RecordOf<PlayerDiscoverable>(),
            RecordOf<ClubDiscoverable>(),
            RecordOf<LeagueTierDiscoverable>(),
            ListOf<AddressablesItem>(typeof(AddressablesItem[]).Name),
            ListOf<AddressablesItemV2>(typeof(AddressablesItemV2[]).Name),
            ListOf<AddressablesCatalog>(typeof(AddressablesCatalog[]).Name),
            ListOf<NewsDefinition>("NewsItem", ContentLoad.Server),
            patches,
            new()
            {
                Type = ContentContainers[typeof(TutorialDataContainer)].ContentType,
                Load = ContentLoad.Server,
                Shareable = true,
                MaxCount = 1,
                Dependencies = patched,
                Deserialize = DeserializeAndMerge<TutorialDataContainer>,
            },
            new()
            {
                Type = ContentContainers[typeof(LocalizationDataContainer)].ContentType,
                MaxCount = 1,
                Dependencies = patched,
                Deserialize = DeserializeAndMerge<LocalizationDataContainer>,
            },
        ];
        // A new feature needs only its row in ContentProviders, plus converters if its records
        // need them; its definition is then added here.
        foreach (var providerType in ContentProviders.Keys)
            AddProvider(definitions, patched, providerType, loggingService);
        return [.. definitions];
    }

    /// <summary>Adds the document of one feature.</summary>
    public static void AddProvider(
        List<ContentDefinition> contentDefinitions, ContentDependency[] dependencies, Type providerType, ILoggingService? log)
    {
        // Both lookups throw when the provider type is not registered in ContentProviders, so a
        // type cannot be passed in without a row there.
        var containerType = ContentProviders[providerType].ContainerType;
        // The container type is known only at run time, so the generic method is closed over it by
        // reflection. It must be a class with a public parameterless constructor, or this call
        // throws. The delegate may return object because the container is a reference type.
        var deserializeAndMerge = DeserializeAndMergeInfo.MakeGenericMethod(containerType)
            .CreateDelegate<Func<byte[], IContentManager, object>>();
        // The loader receives the raw bytes and the delegate, so building it here parses nothing.
        contentDefinitions.Add(new()
        {
            Type = ContentContainers[containerType].ContentType,
            Load = ContentLoad.Server,
            Shareable = true,
            MaxCount = 1,
            Dependencies = dependencies,
            Deserialize = (data, contentManager) =>
                new LazyContentLoader(contentManager, containerType, providerType, deserializeAndMerge, data, log),
        });
    }

    /// <summary>Makes one container of all parts of a document and applies the patches to it.</summary>
    public static T DeserializeAndMerge<T>(byte[] data, IContentManager contentManager) where T : class, new()
    {
        // The merger gets the same reader as the loop below, so whatever it reads itself goes
        // through the converters of this container too.
        var merger = new DataMerger<T> { Read = ReadParts<T> };
        foreach (var part in ReadParts<T>(data))
            merger.Merge(part);
        // Patches come after all parts are merged, so that they act on the whole document and no
        // later part can overwrite them.
        merger.ApplyPatches(contentManager.GetContent<DataPatch[]>(PatchPath)!);
        return merger.GetResult();
    }

    /// <summary>
    /// Looks up converters by the exact container type; without a row the plain serializer reads
    /// the parts.
    /// </summary>
    static List<T> ReadParts<T>(byte[] data) => ContentContainerConverters.TryGetValue(typeof(T), out var converters)
        ? new JsonSerializer().DeserializeListWithConverter<T>(data, converters)
        : ReadList<T>(data);

    /// <summary>
    /// Keeps the order in which the types are listed, and with it the order in which features are
    /// added. Each listed type must carry the attribute, since a missing one is not reported here.
    /// </summary>
    static OrderedDictionary<Type, T> Annotated<T>(IEnumerable<Type> types) where T : Attribute =>
        new(types.Select(type => KeyValuePair.Create(type, type.GetAttribute<T>()!)));

    /// <summary>
    /// Yields an array, which is the type that DeserializeAndMerge asks for when it fetches the
    /// patches. Loads as client content unless told otherwise.
    /// </summary>
    static ContentDefinition ListOf<T>(string type, ContentLoad load = ContentLoad.Client) =>
        new() { Type = type, Load = load, Deserialize = (data, _) => ReadList<T>(data).ToArray() };

    /// <summary>What a search finds, one by one.</summary>
    static ContentDefinition RecordOf<T>() =>
        new() { Type = typeof(T).Name, Deserialize = (data, _) => new JsonSerializer().Deserialize<T>(data)! };

    static List<T> ReadList<T>(byte[] data) => new JsonSerializer().DeserializeList<T>(data);
}
