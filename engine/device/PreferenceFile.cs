namespace Corvel.Engine;

using System.Text.Json;
using System.Text.Json.Nodes;

/// <summary>Named numbers and texts in a file. A file that cannot be read counts as empty and is set aside, not overwritten.</summary>
sealed class PreferenceFile
{
    const UnixFileMode OwnerOnly = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>How long a change waits for others that come with it.</summary>
    const float Patience = .5f;

    static readonly JsonSerializerOptions Format = new() { WriteIndented = true };

    /// <summary>A name that stands there twice would fail only when somebody asks for it.</summary>
    static readonly JsonDocumentOptions Strict = new() { AllowDuplicateProperties = false };

    readonly string path;
    readonly bool isProtected;
    readonly Lazy<JsonObject> values;
    bool changed, failed;
    float waited;

    /// <summary>What cannot be read lies there still, and may open the player's account: nothing is written over it.</summary>
    bool isStuck;

    public PreferenceFile(string path, bool isProtected = false)
    {
        (this.path, this.isProtected) = (path, isProtected);
        values = new(Read);
    }

    /// <summary>A value of another kind gives the fallback.</summary>
    public int GetInt(string name, int fallback) => values.Value[name] is JsonValue value && value.TryGetValue(out int number) ? number : fallback;

    public string GetString(string name, string fallback) => values.Value[name] is JsonValue value && value.TryGetValue(out string? text) ? text : fallback;

    public bool Has(string name) => values.Value.ContainsKey(name);

    public void Set(string name, JsonNode value)
    {
        values.Value[name] = value;
        changed = true;
    }

    public void Delete(string name) => changed |= values.Value.Remove(name);

    /// <summary>Brings changes to the disk soon after they were made.</summary>
    public void Step(float seconds)
    {
        if (!changed || (waited += seconds) < Patience) return;
        waited = 0;
        Save();
    }

    /// <summary>A disk that takes nothing is told in the log, and asked again.</summary>
    public void Save()
    {
        if (!changed || isStuck) return;
        try
        {
            Write();
            (changed, failed) = (false, false);
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            if (!failed) Log.Warning($"{path} cannot be written: {exception.Message}");
            failed = true;
        }
    }

    void Write()
    {
        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        var unfinished = path + ".new";
        // A leftover may have been made with another mode.
        File.Delete(unfinished);
        var options = new FileStreamOptions { Mode = FileMode.CreateNew, Access = FileAccess.Write };
        if (isProtected && !OperatingSystem.IsWindows()) options.UnixCreateMode = OwnerOnly;
        using (var writer = new StreamWriter(unfinished, options)) writer.Write(values.Value.ToJsonString(Format));
        File.Move(unfinished, path, overwrite: true);
    }

    JsonObject Read()
    {
        if (!File.Exists(path)) return [];
        try
        {
            var read = JsonNode.Parse(Disk.ReadPatiently(path, File.ReadAllText), documentOptions: Strict) as JsonObject ?? throw new JsonException("it holds no object");
            // Half a character would fail only when somebody asks for it.
            _ = read.ToJsonString();
            return read;
        }
        catch (Exception exception) when (exception is JsonException or InvalidOperationException || Disk.IsRefusal(exception))
        {
            Log.Error($"{path} cannot be read: it is kept beside as .broken, and preferences start anew", exception);
            SetAside();
            return [];
        }
    }

    void SetAside()
    {
        var place = path + ".broken";
        for (var number = 2; File.Exists(place); number++) place = $"{path}.broken{number}";
        try
        {
            File.Move(path, place);
        }
        catch (Exception exception) when (Disk.IsRefusal(exception))
        {
            Log.Warning($"It cannot be moved either, and no preferences are kept until the next start: {exception.Message}");
            isStuck = true;
        }
    }
}
