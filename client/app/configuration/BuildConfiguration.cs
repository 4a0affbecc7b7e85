namespace Orlend.RuntimeInformation;

using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>One profile of a build: the game service that it talks to, and named settings that switch optional behaviour.</summary>
[SettingGroup]
public sealed class BuildConfiguration
{
    public string Branch { get; set; } = "";

    public string GameCode { get; set; } = "";

    public string ServerVersion { get; set; } = "";

    public string ServerEndpoint { get; set; } = "";

    public int ServerPort { get; set; }

    public string ServerLocalPath { get; set; } = "v2/edge";

    /// <summary>"host:port" that gets a copy of the log of development builds; empty for none.</summary>
    public string LogUdpEndpoint { get; set; } = "";

    /// <summary>Development builds of this profile start with the tester and the doors for other programs.</summary>
    public bool EnableTestRunnerInPlayMode { get; set; }

    public List<CustomSetting> CustomRuntimeSettings { get; set; } = [];

    public static BuildConfiguration Active => BuildConfigurationManager.Instance.ActiveConfiguration;

    /// <summary>The game service tells versions apart by their first two numbers.</summary>
    public string RuntimeServerVersion => string.Join('.', ServerVersion.Split('-')[0].Split('.').Take(2));

    /// <summary>The first setting of the name decides; one that cannot be read as the type counts as absent.</summary>
    public bool TryGetCustomRuntimeSetting<T>(string name, [MaybeNullWhen(false)] out T value) where T : IParsable<T>
    {
        value = default;
        return CustomRuntimeSettings.Find(setting => setting.Name == name) is { } found
            && T.TryParse(found.Value, CultureInfo.InvariantCulture, out value);
    }
}

[SettingGroup]
public sealed class CustomSetting
{
    public string Name { get; set; } = "";

    public string Value { get; set; } = "";
}
