/*
 * Carries the services that migrations work with; ModelMigrationService passes its context to each
 * Migrate call.
 */
namespace Orlend.Sdk.ModelFramework.Migration;

/// <summary>What a migration may use.</summary>
public interface IModelMigrationContext
{
    ILoggingService LoggingService { get; }

    ISerializer Serializer { get; }
}

public sealed class ModelMigrationContext(ISerializer serializer, ILoggingService loggingService) : IModelMigrationContext
{
    public ILoggingService LoggingService { get; set; } = loggingService;

    /// <summary>
    /// Must be set before MigrateIfNeeded, which throws on null.
    /// </summary>
    public ISerializer Serializer { get; set; } = serializer;
}
