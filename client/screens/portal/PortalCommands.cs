namespace Corvel.UI.Portal;

/// <summary>How is everybody who is here?</summary>
public sealed record ShowPortalCharacterListClientCommand : IClientCommand;

/// <summary>What has the run found?</summary>
public sealed record ShowPortalRelicListClientCommand : IClientCommand;

/// <summary>How does all this work?</summary>
public sealed record ShowPortalPortalInformationClientCommand : IClientCommand;
