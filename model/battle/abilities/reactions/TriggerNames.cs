namespace Corvel.Model;

public static partial class CommonModelExtensions
{
    /// <summary>Names one occurrence of a trigger, for the bracket around all that answers it.</summary>
    public static string MergeToString(this TriggerId triggerId, Guid triggerInstance) => $"{triggerId}-{triggerInstance}";
}
