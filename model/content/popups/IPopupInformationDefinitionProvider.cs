/*
 * Gives access to popup definitions, as a whole list or singly by id, where callers must handle
 * null.
 */
namespace Corvel.Model.Ged;

/// <summary>Finds information popups.</summary>
public interface IPopupInformationDefinitionProvider
{
    IReadOnlyList<PopupInformationDefinition> GetPopupInformationDefinitions();

    PopupInformationDefinition? GetPopupInformationDefinitionWithId(string definitionId);
}
