namespace Orlend.Sdk.Logging;

/// <summary>Sorts out what is below the current level; a derived logger only writes texts somewhere.</summary>
public abstract class LogBase : ILog
{
    volatile int _currentLevel;

    protected LogBase(string name)
    {
        LogName = name;
        _currentLevel = (int)LogManager.CurrentLogLevel;
    }

    public string LogName { get; }

    public virtual void SetLogLevel(LogLevel logLevel) => _currentLevel = (int)logLevel;

    public virtual void Trace(LogEntryFactoryDelegate action) => Write(LogLevel.Trace, action);

    public virtual void Debug(LogEntryFactoryDelegate action) => Write(LogLevel.Debug, action);

    public virtual void Info(LogEntryFactoryDelegate action) => Write(LogLevel.Info, action);

    public virtual void Warn(LogEntryFactoryDelegate action) => Write(LogLevel.Warn, action);

    public virtual void Error(LogEntryFactoryDelegate action) => Write(LogLevel.Error, action);

    public virtual void Fatal(LogEntryFactoryDelegate action) => Write(LogLevel.Fatal, action);

    public virtual void Write(LogLevel level, LogEntryFactoryDelegate action)
    {
        if ((int)level >= _currentLevel) Dispatch(level, action());
    }

    public virtual ILogEntryBuilder Build(LogLevel level) =>
        (int)level < _currentLevel ? NopLogEntryBuilder.Instance : new LogEntryBuilder(this, level);

    protected abstract void Dispatch(LogLevel logLevel, string message);
}
