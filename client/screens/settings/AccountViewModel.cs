namespace Corvel.UI;

public enum AccountViewState
{
    AskConnect = 0,
    Connect = 1,
    SelectGame = 2,
    ConfirmGame = 3,
    Loading = 4,
}

/// <summary>The two games of a player who has begun on two devices, and the one that is marked.</summary>
public sealed class AccountViewModel : IViewModel
{
    public AccountViewState ViewState { get; set; } = AccountViewState.Connect;

    public bool IsRestoreSelected { get; set; }

    public bool IsOverwriteSelected { get; set; }

    public bool IsGameSelected => IsRestoreSelected || IsOverwriteSelected;

    /// <summary>Empty until another game has been found.</summary>
    public IReadOnlyList<AccountGameViewModel> Games { get; set; } = [];

    /// <summary>What becomes of the game that is not marked.</summary>
    public string Farewell { get; set; } = "";
}

/// <param name="Selection">What a <see cref="SelectGameClientCommand"/> says to mark it.</param>
/// <param name="Progress">How far it has come.</param>
/// <param name="Place">Whose it is, and where it was played.</param>
public sealed record AccountGameViewModel(string Selection, string AvatarPath, string Progress, string Place, bool IsSelected) : IViewModel;
