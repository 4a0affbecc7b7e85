namespace Corvel.Model.Ged;

/// <summary>Where a task comes from, and with it when it starts over.</summary>
public enum CyclicTaskType
{
    Daily = 0,
    Weekly = 1,
    EventTask = 2,
}
