namespace Corvel.DevTools;

using System.Collections.Concurrent;

/// <summary>Shows the log over the game: F3 opens it. While it is shut, a small sign counts the errors.</summary>
public sealed class DebugLogManager : Component, IDeveloperView, IPointerDown, IDrag, IWheel
{
    static readonly Color InfoColor = new(.75f, .85f, .9f), WarningColor = new(1, .8f, .3f), ErrorColor = new(1, .45f, .45f), OffColor = new(.3f, .35f, .4f);

    const int LongestRow = 62;

    /// <summary>Lines come from any thread, and wait for the next frame.</summary>
    readonly ConcurrentQueue<LogLine> _received = [];
    readonly FpsStatistics _frames = new();
    readonly List<SceneObject> _rows = [];

    [Setting] SceneObject _window = null!;
    [Setting] SceneObject _sign = null!;
    [Setting] Text _signCount = null!;
    [Setting] Text _frameRate = null!;
    [Setting] Text _detail = null!;
    [Setting] SceneObject _rowTemplate = null!;
    [Setting] Button _info = null!;
    [Setting] Button _warnings = null!;
    [Setting] Button _errors = null!;
    [Setting] Button _collapse = null!;
    [Setting] Button _clear = null!;
    [Setting] Button _save = null!;
    [Setting] Button _sendAll = null!;
    [Setting] Button _sendThis = null!;

    List<DebugLogEntry> _shown = [];
    DebugLogEntry? _clicked;
    bool _snapToBottom = true, _isChanged = true;
    float _top;

    public DebugLog Store { get; } = new();

    public bool IsOpen => _window.ActiveSelf;

    int RowCount => _rows.Count;

    public void Toggle()
    {
        _window.SetActive(!IsOpen);
        _isChanged = true;
    }

    void IPointerDown.OnPointerDown(PointerEvent touch) => _snapToBottom = false;

    void IDrag.OnDrag(PointerEvent touch) => Scroll(touch.Delta.Y / RowHeight);

    void IWheel.OnWheel(PointerEvent touch) => Scroll(-3 * touch.Wheel);

    protected override void OnWake()
    {
        Log.Written += _received.Enqueue;
        _window.SetActive(false);
        _sign.SetActive(false);
        _sign.Get<Button>()!.Clicked.Add(Toggle);
        AddFilter(_info, DebugLogFilter.Info);
        AddFilter(_warnings, DebugLogFilter.Warning);
        AddFilter(_errors, DebugLogFilter.Error);
        _collapse.Clicked.Add(() => (Store.IsCollapsed, _snapToBottom, _isChanged) = (!Store.IsCollapsed, true, true));
        _clear.Clicked.Add(() =>
        {
            Store.Clear();
            (_clicked, _snapToBottom, _isChanged) = (null, true, true);
        });
        _save.Clicked.Add(Save);
        _sendAll.Clicked.Add(() => SendAsync(Store.GetEntries(), isPacked: true).Forget());
        _sendThis.Clicked.Add(() => SendAsync([_clicked!], isPacked: false).Forget());
        FillWindow();
    }

    protected override void OnDestroyed() => Log.Written -= _received.Enqueue;

    protected override void OnUpdate()
    {
        _frames.Count();
        if (Input.WentDown(Key.F3)) Toggle();
        while (_received.TryDequeue(out var line))
        {
            Store.Receive(line);
            _isChanged = true;
        }
        if (!_isChanged) return;
        _isChanged = false;
        try
        {
            Show();
        }
        catch (Exception exception)
        {
            // In the log this would be the next line to show, and fail again.
            Log.WriteToConsole(new(Engine.LogLevel.Error, "The console cannot show the log", exception.ToString()));
            _window.SetActive(false);
        }
    }

    float RowHeight => _rowTemplate.Get<Rectangle>()!.Height;

    void AddFilter(Button button, DebugLogFilter filter) => button.Clicked.Add(() => (Store.Filter, _isChanged) = (Store.Filter ^ filter, true));

    /// <summary>As many rows as the list has room for; they show other lines when it is moved.</summary>
    void FillWindow()
    {
        const int rows = 14;
        for (var i = 0; i < rows; i++)
        {
            var (row, place) = (_rowTemplate.Copy(_rowTemplate.Parent), i);
            row.Get<Button>()!.Clicked.Add(() =>
            {
                _clicked = _shown.ElementAtOrDefault((int)_top + place);
                _isChanged = true;
            });
            _rows.Add(row);
        }
        _rowTemplate.SetActive(false);
    }

    void Scroll(float rows)
    {
        var end = Math.Max(0, _shown.Count - RowCount);
        _top = Math.Clamp(_top + rows, 0, end);
        (_snapToBottom, _isChanged) = (_top >= end, true);
    }

    void Save()
    {
        var path = Path.Combine(AppInfo.PersistentPath, "log.zip");
        Store.Save(path);
        Log.Info($"The log is in {path}");
    }

    async Task SendAsync(IReadOnlyList<DebugLogEntry> entries, bool isPacked)
    {
        try
        {
            _received.Enqueue(await LogUpload.Find()!.SendAsync(entries, isPacked));
        }
        catch (HttpRequestException exception)
        {
            _received.Enqueue(new(Engine.LogLevel.Info, "send failed", exception.ToString()));
        }
    }

    void Show()
    {
        _sign.SetActive(!IsOpen && Store.ErrorCount > 0);
        _signCount.Value = $"{Store.ErrorCount}";
        if (!IsOpen) return;
        _shown = Store.GetShown();
        var end = Math.Max(0, _shown.Count - RowCount);
        _top = _snapToBottom ? end : Math.Min(_top, end);
        for (var i = 0; i < RowCount; i++) Show(_rows[i], _shown.ElementAtOrDefault((int)_top + i));
        Show(_info, $"Info {Store.InfoCount}", InfoColor, Store.Filter.HasFlag(DebugLogFilter.Info));
        Show(_warnings, $"Warnings {Store.WarningCount}", WarningColor, Store.Filter.HasFlag(DebugLogFilter.Warning));
        Show(_errors, $"Errors {Store.ErrorCount}", ErrorColor, Store.Filter.HasFlag(DebugLogFilter.Error));
        Show(_collapse, "Collapse", InfoColor, Store.IsCollapsed);
        var canSend = LogUpload.Find() is not null;
        Show(_sendAll, "Send all", InfoColor, _sendAll.Interactable = canSend);
        Show(_sendThis, "Send this", InfoColor, _sendThis.Interactable = canSend && _clicked is not null);
        _frameRate.Value = _frames.Text;
        _detail.Value = _clicked?.ToString() ?? "";
    }

    void Show(SceneObject row, DebugLogEntry? entry)
    {
        row.SetActive(entry is not null);
        if (entry is null) return;
        var text = row.InChildren<Text>()!;
        var count = Store.IsCollapsed && entry.CollapsedCount > 1 ? $"({entry.CollapsedCount}) " : "";
        var line = count + entry.Line.Text.ReplaceLineEndings(" ");
        text.Value = line.Length > LongestRow ? line[..LongestRow] + "..." : line;
        text.Color = entry.Line.Level switch
        {
            Engine.LogLevel.Error => ErrorColor,
            Engine.LogLevel.Warning => WarningColor,
            _ => InfoColor,
        };
        row.Get<Image>()!.Color = entry == _clicked ? new(.16f, .35f, .44f) : new(.07f, .14f, .2f);
    }

    static void Show(Button button, string label, Color color, bool isOn)
    {
        var text = button.Owner.InChildren<Text>()!;
        (text.Value, text.Color) = (label, isOn ? color : OffColor);
    }
}
