namespace Orlend.Sdk.ModelFramework;

/// <summary>A named table that shows customer support one side of a player's state.</summary>
public sealed class SupportViewDefinition(
    string name, Action<IContentManager, IPrimaryModel, ISupportViewBuilder> buildViewMethod)
{
    public string Name { get; } = name;

    public Action<IContentManager, IPrimaryModel, ISupportViewBuilder> BuildView { get; set; } = buildViewMethod;
}

/// <summary>Decides which views a player's state offers.</summary>
public interface ISupportViewDefinitionProvider
{
    IEnumerable<SupportViewDefinition> GetDefinitions(IPrimaryModel primaryModel);
}

/// <summary>Offers the same views for every player.</summary>
public sealed class DefaultSupportViewDefinitionProvider : ISupportViewDefinitionProvider
{
    readonly IEnumerable<SupportViewDefinition> _definitions;

    public DefaultSupportViewDefinitionProvider(IEnumerable<SupportViewDefinition> definitions)
    {
        ArgumentNullException.ThrowIfNull(definitions);
        _definitions = definitions;
    }

    public IEnumerable<SupportViewDefinition> GetDefinitions(IPrimaryModel primaryModel) => _definitions;
}

/// <summary>Names the words under which customer support finds a player.</summary>
public sealed class SupportSearchIndexDefinition
{
    public Func<IPrimaryModel, Dictionary<string, string>>? GetParameters { get; set; }
}
