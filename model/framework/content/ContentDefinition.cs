namespace Orlend.Sdk.ModelFramework;

/// <summary>Turns the bytes of a content document into the object that rules read.</summary>
public delegate object? ContentDeserializer(byte[] data, IContentManager contentManager);

/// <summary>One registered type of content document; all sessions share it and nobody changes it once registered.</summary>
public sealed class ContentDefinition
{
    /// <summary>The name under which the document is requested.</summary>
    public string Type { get; init; } = "";

    public ContentLoad Load { get; init; } = ContentLoad.Client;

    /// <summary>When positive, how many items a content request may bring.</summary>
    public int MaxCount { get; init; }

    /// <summary>The object depends on the bytes alone, so that one object serves every path and every session.</summary>
    public bool Shareable { get; init; }

    public bool AvailableForSharedModels { get; init; }

    /// <summary>Hands out the bytes themselves unless the definition says otherwise.</summary>
    public ContentDeserializer Deserialize { get; init; } = (data, _) => data;

    /// <summary>Documents that must be loaded before this one.</summary>
    public ContentDependency[] Dependencies { get; init; } = [];

    public ContentDependency CreateDependency(string path) => new(this, path);
}

/// <summary>A document that another one needs, and the path under which it is loaded.</summary>
public sealed record ContentDependency(ContentDefinition Definition, string Path);
