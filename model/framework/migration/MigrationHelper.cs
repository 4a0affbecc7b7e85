namespace Orlend.Sdk.ModelFramework.Migration;

using Newtonsoft.Json.Linq;

/// <summary>
/// Steps that migrations share when they edit a payload as JSON. Parse it without date handling, or texts that look like
/// dates come back rewritten.
/// </summary>
public static class MigrationHelper
{
    const string RefId = "RefId";
    const string RunningRefId = "RunningRefId";

    /// <summary>Gives a model that a migration adds to a player the next free ref id.</summary>
    public static void AssignNewModelRefId(JObject primaryModel, JObject newModel)
    {
        ArgumentNullException.ThrowIfNull(primaryModel);
        ArgumentNullException.ThrowIfNull(newModel);
        var runningRefId = primaryModel.SelectToken(RunningRefId, errorWhenNoMatch: true)!;
        if (newModel.ContainsKey(RefId))
            throw new InvalidOperationException(
                $"New model's JSON already has {RefId} property attached. Property {RefId} should be missing from new model.");
        var next = runningRefId.Value<int>() + 1;
        primaryModel[RunningRefId] = next;
        newModel[RefId] = next;
    }
}
