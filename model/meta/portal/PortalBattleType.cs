/*
 * Sorts battles into kinds, by which reward definitions are told apart.
 */
namespace Corvel.Model.Ged;

public enum PortalBattleType
{
    None = -1,
    Normal = 0,
    Strong = 1,
    Boss = 2,
    Chest = 3,
}
