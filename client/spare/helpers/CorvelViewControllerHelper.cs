/*
 * Leads from a state id to its screen in two steps: a fixed table turns the id into a view name,
 * then the views of one category are searched for that name. A state that the table lacks yields a
 * null name, which the search turns into false instead of an exception.
 */
namespace Corvel.UI;

using System.Diagnostics.CodeAnalysis;

/// <summary>Finds the screen that belongs to a state.</summary>
public sealed class CorvelViewControllerHelper
{
    public const string GeneralCategory = "General";

    readonly Dictionary<string, string> _viewNames = new()
    {
        ["PortalState"] = "Portal",
        ["BrenmoorState"] = "Brenmoor",
        ["StoryState"] = "Story",
        ["ClubBossState"] = "ClubBoss",
        ["ClubState"] = "Club",
        ["RosterState"] = "Roster",
        ["BasementState"] = "Basement",
        ["ScrapState"] = "Scrap",
        ["StoryChapterSelectionState"] = "StoryChapterSelection",
        ["CharacterDetailsState"] = "CharacterDetails",
        ["ResourceGenState"] = "ResourceGeneration",
        ["TaskListState"] = "TaskList",
        ["InboxNewsState"] = "InboxNews",
        ["InventoryState"] = "Inventory",
    };

    /// <summary>
    /// "ResourceGenState" gives "ResourceGeneration", so a name cannot be had by cutting "State"
    /// off the id; a new state needs its own entry.
    /// </summary>
    public string? StateMachineIdToViewName(string stateId) => _viewNames.GetValueOrDefault(stateId);

    /// <summary>False also when several views have the name.</summary>
    public bool TryFindViewControllerByViewName(string? viewName, [NotNullWhen(true)] out CorvelViewControllerBase? controller)
    {
        // The pattern takes exactly one match; none or several give null.
        controller = !string.IsNullOrEmpty(viewName) && Views.Find(GeneralCategory, viewName) is [var view] ? view.Get<CorvelViewControllerBase>() : null;
        return controller is not null;
    }

    public bool TryFindViewControllerByStateId(string stateId, [NotNullWhen(true)] out CorvelViewControllerBase? controller) =>
        TryFindViewControllerByViewName(StateMachineIdToViewName(stateId), out controller);
}
