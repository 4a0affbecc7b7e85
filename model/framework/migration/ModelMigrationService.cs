namespace Orlend.Sdk.ModelFramework.Migration;

using System.Collections.Concurrent;
using System.Globalization;
using System.Text.RegularExpressions;

public interface IModelMigrationService
{
    /// <summary>Brings the payload of an envelope up to date. Tells whether the envelope changed and should be saved again.</summary>
    bool MigrateIfNeeded(ModelEnvelope envelope);

    IModelMigrationContext ModelMigrationContext { get; }
}

/// <summary>
/// Walks old saves along the migrations of their model type. Each type is scanned once per process; when its migrations
/// contradict each other, every use of the type fails, so that no save is ever stamped with a wrong version.
/// </summary>
public sealed partial class ModelMigrationService : IModelMigrationService
{
    static readonly ConcurrentDictionary<Type, Lazy<MigrationPath>> Paths = [];

    readonly List<Type> _supportedModelTypes = [];
    readonly Version _maxVersion;
    bool _initialized;

    public ModelMigrationService(IModelMigrationContext modelMigrationContext)
        : this(modelMigrationContext, new Version(int.MaxValue, int.MaxValue, int.MaxValue))
    {
    }

    /// <summary>Leaves out the migrations that lead beyond the given version.</summary>
    public ModelMigrationService(IModelMigrationContext modelMigrationContext, Version maxVersion)
    {
        ArgumentNullException.ThrowIfNull(modelMigrationContext);
        ModelMigrationContext = modelMigrationContext;
        _maxVersion = maxVersion;
    }

    public IModelMigrationContext ModelMigrationContext { get; set; }

    public ModelMigrationService WithModel<T>()
    {
        _supportedModelTypes.Add(typeof(T));
        return this;
    }

    public ModelMigrationService WithSharedModel<T>() => WithModel<T>();

    /// <summary>Finds the migrations of all supported types; the first migration does it too.</summary>
    public void Initialize()
    {
        if (_initialized) return;
        var log = ModelMigrationContext.LoggingService;
        foreach (var type in _supportedModelTypes)
        {
            var path = PathOf(type, log);
            log.Info(() => $"Latest version of {type.FullName} is {path.Current}, all known versions are: {path}");
        }
        _initialized = true;
    }

    /// <summary>The version with which data of the type is saved today.</summary>
    public static Version GetCurrentModelVersion(Type type, ILoggingService? log) => PathOf(type, log).Current;

    public static string GetPrintableDataVersionList(Type type) => PathOf(type, log: null).ToString();

    /// <summary>Reads "1.2.3" or "1.2"; what follows the numbers does not matter.</summary>
    public static Version StringToVersion(string versionString)
    {
        var match = VersionPattern().Match(versionString);
        if (!match.Success)
            throw new InvalidOperationException($"Model migration service received invalid version '{versionString}'");
        int Part(int group) => int.Parse(match.Groups[group].Value, CultureInfo.InvariantCulture);
        return new(Part(1), Part(2), match.Groups[3].Success ? Part(3) : 0);
    }

    public bool MigrateIfNeeded(ModelEnvelope envelope)
    {
        if (ModelMigrationContext.Serializer is null)
            throw new InvalidOperationException("Serializer in ModelMigrationContext must be assigned before attempting any migrations.");
        var type = envelope.ModelType ?? throw new InvalidOperationException("ModelEnvelope.ModelType is null");
        var log = ModelMigrationContext.LoggingService;
        if (!_supportedModelTypes.Contains(type))
        {
            log.Trace(() => $"Game does not define model type {type.FullName} as migratable - ignoring");
            return false;
        }

        Initialize();
        var path = PathOf(type, log);
        var version = StringToVersion(envelope.ModelVersion);
        if (version > path.Current)
            throw new NewerDataException($"Trying to migrate {envelope} yet newest known version is {path.Current}");
        log.Trace(() => $"Checking for migrations for data {envelope}. Current version {path.Current}");
        if (version == path.Current)
        {
            log.Trace(() => "Up to date");
            return false;
        }
        if (path.IsEmpty) throw new InvalidOperationException($"No migrations for type {type.FullName} defined");
        if (!path.Knows(version))
            throw new InvalidOperationException(
                $"Incoming data has type {type.FullName} and version {envelope.ModelVersion} which is outside defined migration path. "
                + $"Known data versions for the type are: {path}");

        envelope.ModelVersion = Walk(envelope, path, version).ToString();
        return true;
    }

    /// <summary>Applies one migration after another and returns the version that the payload has reached.</summary>
    Version Walk(ModelEnvelope envelope, MigrationPath path, Version version)
    {
        var log = ModelMigrationContext.LoggingService;
        while (version != path.Current)
        {
            var (reached, migration) = (version, path.From(version));
            if (migration is null)
            {
                log.Trace(() => $"The current model version is {path.Current} but there are migrations only up to {reached}. Stopping here.");
                break;
            }
            var target = migration.MigratesTo;
            if (target > _maxVersion)
            {
                log.Info(() => $"Model version is now {reached}. Next migration would migrate to {target}, which would exceed max version {_maxVersion}. Skipping any further migrations.");
                break;
            }
            log.Debug(() => $"Migrating from {reached} to {target} using {migration.GetType().FullName}");
            envelope.Payload = migration.Migrate(envelope.Payload, ModelMigrationContext);
            version = target;
        }
        return version;
    }

    static MigrationPath PathOf(Type type, ILoggingService? log) =>
        Paths.GetOrAdd(type, _ => new Lazy<MigrationPath>(() => new MigrationPath(type, log))).Value;

    [GeneratedRegex(@"^([0-9]+)\.([0-9]+)(?:\.([0-9]+))?")]
    private static partial Regex VersionPattern();
}
