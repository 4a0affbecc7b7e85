namespace Corvel.Engine;

/// <summary>What a template wants to be called when something happens, such as a click.</summary>
[SettingGroup]
public sealed class StoredCall
{
    public Component? Target { get; set; }
    public string Method { get; set; } = "";

    /// <summary>Given to a method that takes a value.</summary>
    public string Argument { get; set; } = "";

    /// <summary>Makes the call; what goes wrong is logged.</summary>
    public void Invoke()
    {
        if (Target is not { IsAlive: true }) return;
        try
        {
            if (!NamedCall.TryInvoke(Target, Method, Argument))
                Log.Error($"{Target.GetType().Name} on \"{Target.Owner.Path}\" has no method {Method}");
        }
        catch (Exception exception)
        {
            Log.Error($"{Target.GetType().Name}.{Method} on \"{Target.Owner.Path}\" failed", exception);
        }
    }
}
