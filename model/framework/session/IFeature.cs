namespace Brox.Sdk;

/// <summary>Something that a game session may offer besides playing.</summary>
public interface IFeature;

/// <summary>Tables that show customer support a player's state.</summary>
public interface ISupportViewsFeature : IFeature
{
    IEnumerable<string> SupportViews { get; }

    /// <summary>The view as JSON, or none when it could not be built.</summary>
    byte[]? BuildSupportView(string view);
}

/// <summary>Actions that customer support takes for a player.</summary>
public interface ISupportCommandFeature : IFeature
{
    void ExecuteSupportCommand(ISupportContext context);
}

/// <summary>The words under which customer support finds a player.</summary>
public interface ISupportSearchIndexFeature : IFeature
{
    byte[]? BuildSupportSearchIndex(byte[]? previousIndex);
}

/// <summary>Tables that show the game service's tools the loaded shared models.</summary>
public interface ISharedModelViewsFeature : IFeature
{
    IEnumerable<ISharedModelViewInfo> GetCurrentSharedModelInfos();

    /// <summary>Writes the view and gives the model's type name, or none when it could not be built.</summary>
    string? BuildSharedModelView(Guid sharedModelId, Stream targetJsonStream);
}
