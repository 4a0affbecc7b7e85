/*
 * Turns one step of the start into one BootSequence report and sends it at once; the start and the
 * end of a step are two separate reports.
 */
namespace Orlend.Sdk.Analytics.Client;

/// <summary>Reports how long the steps of the start take.</summary>
public sealed class BootSequenceEventLogger(IClientAnalyticsManager clientAnalyticsManager)
{
    public void LogEvent(in BootSequenceEventData step)
    {
        var report = clientAnalyticsManager.CreateEvent(ClientAnalyticsEventType.BootSequence)
            .AddProperty(ClientAnalyticsProperty.BootSequenceEventName, step.EventName)
            .AddProperty(ClientAnalyticsProperty.BootSequenceCounter, step.Counter);
        if (step.UseFullTime) report.AddProperty(ClientAnalyticsProperty.BootSequenceLoadTime, step.EventTime);
        // Extra properties go along only with a start or an end; with None they are left out.
        if (step.Status != BootSequenceEventStatus.None)
        {
            report.AddProperty(ClientAnalyticsProperty.BootSequenceEventStatus, step.Status);
            // An end after 1200 ms with UseFullTime set carries 1200 twice, as load time and as
            // total time.
            if (step.Status == BootSequenceEventStatus.End)
                report.AddProperty(ClientAnalyticsProperty.BootSequenceEventTotalTime, step.EventTime);
            foreach (var (property, value) in step.ExtraProperties ?? []) report.AddProperty(property, value);
        }
        report.Send();
    }
}
