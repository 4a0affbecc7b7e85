namespace Corvel.Model.Battle.Match3;

/// <summary>A gem is at most one of the two.</summary>
public enum EmpoweredOrCrackedStatus
{
    None = 0,
    Empowered = 1,
    Cracked = 2,
}
