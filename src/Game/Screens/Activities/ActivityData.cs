using System.Collections;

namespace Keepfall.Game;

/// <summary>One activity: when it is on and what it shows. The default value means that there is none.</summary>
public readonly record struct ActivityData
{
    public readonly SystemType systemType;

    /// <summary>Sorts the activities.</summary>
    public readonly int orderId;
    public readonly int activityId;

    /// <summary>When it is open. 0: between two dates. 1: for some days after the account was created. 2: by a special rule.</summary>
    public readonly int activityType;
    public readonly int continuousDays;
    public readonly string? value;
    public readonly string? pictrue;
    public readonly string? activityName;
    public readonly string? helpContent;
    public readonly bool isUseful;

    /// <summary>Only accounts that were created later see it.</summary>
    public readonly DateTime limitTime;
    public readonly DateTime showTime;
    public readonly DateTime endTime;

    /// <summary>Days from one occurrence to the next; 0 for an activity that takes place once.</summary>
    public readonly int every;

    public ActivityData(Hashtable row)
    {
        systemType = row.GetVal("system_id", SystemType.空);
        orderId = row.GetVal("paixu_id", 0);
        activityId = row.GetVal("huodongid", 0);
        activityType = row.GetVal("activity_type", 0);
        continuousDays = row.GetVal("chixu_tianshu", 0);
        value = row.GetVal<string>("value");
        pictrue = row.GetVal<string>("picture");
        activityName = row.GetVal<string>("name");
        helpContent = row.GetVal<string>("help");
        isUseful = row.GetVal("isuseful", 0) == 1;
        limitTime = row.GetVal<DateTime>("time_limit");
        showTime = row.GetVal<DateTime>("showtime");
        endTime = row.GetVal<DateTime>("endtime");
        every = row.GetVal("every", 0);
    }

    ActivityData(in ActivityData first, double daysLater)
    {
        this = first;
        showTime = first.showTime.AddDays(daysLater);
        endTime = first.endTime.AddDays(daysLater);
    }

    /// <summary>When an activity for new accounts is over for one that was created at that time: a midnight.</summary>
    public DateTime EndFor(DateTime created) => created.AddDays(continuousDays).Date;

    /// <summary>The occurrence that runs at that time, else the next one.</summary>
    public ActivityData At(DateTime now) => every == 0 || now <= endTime ? this : new(this, Math.Ceiling((now - endTime).TotalDays / every) * every);
}
