namespace Corvel.Model;

/// <summary>The game mode to which a mission and its battle belong. The names occur in tags and team keys.</summary>
public enum GameplayMode
{
    Unknown = 0,
    Story = 1,
    Portal = 2,
    ClubBoss = 3,
    Lab = 4,
    Adventure = 7,
}
