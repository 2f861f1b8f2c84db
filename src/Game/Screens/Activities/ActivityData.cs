using System.Collections;

namespace Keepfall.Game;

/// <summary>One activity: when it is on and what it shows. The empty record stands for none.</summary>
public readonly record struct ActivityData
{
    public readonly SystemType systemType;

    /// <summary>Its place among the others.</summary>
    public readonly int orderId;
    public readonly int activityId;

    /// <summary>0 goes by dates, 1 by the days since the account was made, 2 by a rule of its own.</summary>
    public readonly int activityType;
    public readonly int continuousDays;
    public readonly string? value;
    public readonly string? pictrue;
    public readonly string? activityName;
    public readonly string? helpContent;
    public readonly bool isUseful;

    /// <summary>Only accounts made after that see it.</summary>
    public readonly DateTime limitTime;
    public readonly DateTime showTime;
    public readonly DateTime endTime;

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
    }
}
