namespace Corvel.Model.Ged;

public interface ICharacterDialogProvider
{
    /// <summary>The lines of every dialog in the order in which they are spoken, by the dialog's id.</summary>
    IReadOnlyDictionary<string, IReadOnlyList<CharacterDialogDefinition>> DefinitionSequences { get; }
}
