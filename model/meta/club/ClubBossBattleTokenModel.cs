namespace Corvel.Model.Club;

using Orlend.Sdk.ModelFramework;

/// <summary>Admits the player to one battle against the boss of the club.</summary>
public sealed class ClubBossBattleTokenModel : Model
{
    public Guid ClubId { get; set; }
}
