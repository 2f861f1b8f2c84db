namespace Keepfall.Game;

/// <summary>Tells analytics and the game server how far the player has come.</summary>
public static class DataRangersTool
{
    public static void ClickBtn(string btnName) => ZLog.LogEvent("click_btn", new() { ["btn_name"] = btnName });

    /// <summary>A step of the tutorial is reached. A failure is only logged.</summary>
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
