namespace Corvel.UI.Glossary;

/// <summary>Unfolds a section and folds the others, or folds it.</summary>
public sealed record ToggleGlossarySectionExpansionClientCommand : IClientCommand
{
    public int SectionIndex { get; set; }
}

public sealed record CloseGlossaryPopupClientCommand : IClientCommand;
