namespace Orlend.Sdk.MissionManagement;

[Flags]
public enum MissionStateFlags
{
    Completed = 1,
    Available = 2,

    /// <summary>No open way leads here.</summary>
    Inaccessible = 4,

    Locked = 8,
}
