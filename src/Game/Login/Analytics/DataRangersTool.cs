namespace Keepfall.Game;

/// <summary>Reports clicks and tutorial steps to analytics.</summary>
public static class DataRangersTool
{
    public static void ClickBtn(string btnName) => ZLog.LogEvent("click_btn", new() { ["btn_name"] = btnName });

    /// <summary>Reports a reached step of the tutorial, also to the game server. A failure is only logged.</summary>
    public static void SaveGuidData(int guid_id)
    {
        try
        {
            ZLog.LogEvent("guide", new() { ["guide_id"] = guid_id });
            ZLog.Common["guide_sub_id"] = guid_id;
            ZServer.instance?.CallWithoutDialog("SetDbcGuide", null, guid_id);
        }
        catch (Exception e)
        {
            Log.Error($"新手日志出错, guid_id={guid_id}, Exception:{e}");
        }
    }
}
