namespace Corvel.Client.Tests.UI;

using System.Reflection;

/// <summary>A pipeline that knows the time and nothing else.</summary>
public class ServiceClock : DispatchProxy
{
    public long Time { get; set; } = 1_000_000;

    protected override object? Invoke(MethodInfo? method, object?[]? arguments) =>
        method!.Name == "get_Time" ? Time : throw new NotSupportedException(method.Name);
}
