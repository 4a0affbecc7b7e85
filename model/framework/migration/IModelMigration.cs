namespace Orlend.Sdk.ModelFramework.Migration;

/// <summary>Rewrites the saved payload of a model from older versions of its data to a newer one.</summary>
public interface IModelMigration
{
    Version[] MigratesFrom { get; }

    Version MigratesTo { get; }

    byte[] Migrate(byte[] data, IModelMigrationContext context);
}

/// <summary>
/// Names the model type that a migration serves. It is found by itself when it is declared beside the model type and has
/// a constructor without arguments.
/// </summary>
public interface IModelMigration<T> : IModelMigration;
