/*
 * Names the stages of the search; Searching, being 0, also holds before it starts.
 */
namespace Corvel.UI;

public enum ClubOnboardingViewState
{
    Searching = 0,
    ClubFound = 1,
    ClubNotFound = 2,
}
