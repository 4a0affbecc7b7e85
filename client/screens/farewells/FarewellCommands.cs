namespace Corvel.UI;

/// <summary>The player looks at another tier.</summary>
public sealed class FilterCharactersForScrappingClientCommand : IClientCommand
{
    public ScrapFilter? ScrapFilter { get; set; }
}

/// <summary>Everybody on the page may leave.</summary>
public sealed class SelectAllCharactersForScrappingClientCommand : IClientCommand;

/// <summary>Nobody leaves after all.</summary>
public sealed class ClearCharactersForScrappingClientCommand : IClientCommand;

/// <summary>The chosen ones shall leave.</summary>
public sealed class ScrapCharactersClientCommand : IClientCommand;
