/*
 * Scans the model type's assembly in the constructor and indexes the migrations found there by
 * source version. Add checks each one before it fills the map, the known versions and Current,
 * which stay unchanged afterwards. ModelMigrationService caches one path per model type, asks
 * Knows about a saved version and calls From for each next step.
 */
namespace Orlend.Sdk.ModelFramework.Migration;

/// <summary>The migrations of one model type, checked to lead forward without a fork.</summary>
sealed class MigrationPath
{
    static readonly Version FirstVersion = new(0, 0, 0);

    /// <summary>
    /// Holds types, not instances, so From can make a fresh migration each time; one type appears
    /// under each of its sources.
    /// </summary>
    readonly Dictionary<Version, Type> _migrationsBySource = [];
    readonly SortedSet<Version> _knownVersions = [];

    public MigrationPath(Type modelType, ILoggingService? log)
    {
        log?.Info(() => $"Scanning migration classes for {modelType.FullName}");
        var migrationOfModel = typeof(IModelMigration<>).MakeGenericType(modelType);
        foreach (var type in modelType.Assembly.GetTypes())
        {
            if (type.IsClass && !type.IsAbstract && type.IsAssignableTo(migrationOfModel)) Add(type, modelType, log);
        }
    }

    /// <summary>The newest version that a migration produces; new data is saved with it.</summary>
    public Version Current { get; private set; } = FirstVersion;

    public bool IsEmpty => _migrationsBySource.Count == 0;

    /// <summary>
    /// Versions need three parts to match: Version(1, 2) ranks below Version(1, 2, 0), which
    /// StringToVersion makes of "1.2".
    /// </summary>
    public bool Knows(Version version) => _knownVersions.Contains(version);

    /// <summary>A new migration that accepts the version, if there is one.</summary>
    public IModelMigration? From(Version version) =>
        _migrationsBySource.TryGetValue(version, out var type) ? Create(type) : null;

    public override string ToString() => string.Join(", ", _knownVersions);

    void Add(Type type, Type modelType, ILoggingService? log)
    {
        var migration = Create(type);
        var target = migration.MigratesTo;
        foreach (var source in migration.MigratesFrom)
        {
            // A second way out of the same version would leave the next step undecided.
            if (_migrationsBySource.ContainsKey(source))
                throw new InvalidOperationException($"Multiple migrations define migration from {source}");
            if (target is null)
                throw new InvalidOperationException($"Migration {type.FullName} does not define target version (MigratesTo)");
            if (source == target)
                throw new InvalidOperationException($"Migration {type.FullName} defines version {source} as both source and target");
            // Strictly rising versions guarantee that a walk along the path ends.
            if (source > target)
                throw new InvalidOperationException(
                    $"Migration {type.FullName} defines migration from {source} to {target}. Migrations must always result in newer version.");
            _migrationsBySource.Add(source, type);
            _knownVersions.Add(source);
            _knownVersions.Add(target);
        }
        log?.Info(() => $"Found migration {type.FullName} for {modelType.FullName} from ({string.Join<Version>(", ", migration.MigratesFrom)}) to {target}");
        // Types come in no useful order, so the highest target is kept: finding 1.2.0 before 1.1.0
        // still leaves 1.2.0.
        if (target > Current) Current = target;
    }

    static IModelMigration Create(Type type) => (IModelMigration)Activator.CreateInstance(type)!;
}
