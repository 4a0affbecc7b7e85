namespace Corvel.Model;

/// <summary>Names one character of the roster to the debug screens.</summary>
public record struct DebugCharacterReference(long RefId, string CharacterId) : IViewModel;
