namespace Orlend.Sdk.Pipeline;

using System.Globalization;

/// <summary>A milestone of connecting and loading, for the client's own statistics.</summary>
public sealed class CommandPipelineEventArgs(
    ClientAnalyticsEventType clientEventType, string? dataType = null, int size = -1, string? modelName = null, long modelRefId = -1, string? status = null)
    : EventArgs
{
    public ClientAnalyticsEventType ClientEventType { get; set; } = clientEventType;

    public string? DataType { get; set; } = dataType;

    /// <summary>-1 where no bytes are involved.</summary>
    public int Size { get; set; } = size;

    public string? ModelName { get; set; } = modelName;

    /// <summary>The reference id of a model or the number of a message; -1 for neither.</summary>
    public long ModelRefId { get; set; } = modelRefId;

    public string? Status { get; set; } = status;

    public Dictionary<string, string> ToDictionary(TimeProvider time)
    {
        var entries = new Dictionary<string, string>
        {
            ["ClientEventType"] = ClientEventType.ToString(),
            ["Time"] = time.GetUtcNow().UtcDateTime.ToString("o", CultureInfo.InvariantCulture),
        };
        if (DataType != null) entries["DataType"] = DataType;
        if (Size != -1) entries["Size"] = Size.ToString(CultureInfo.InvariantCulture);
        if (ModelName != null) entries["ModelName"] = ModelName;
        if (ModelRefId != -1) entries["ModelRef"] = ModelRefId.ToString(CultureInfo.InvariantCulture);
        if (Status != null) entries["Status"] = Status;
        return entries;
    }
}
