namespace Corvel.UI;

/// <summary>Shows the next page of a short text, or closes it after the last.</summary>
public sealed class ProgressTextClientCommand : IClientCommand;
