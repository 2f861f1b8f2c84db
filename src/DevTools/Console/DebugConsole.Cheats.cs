/*
 * Sends cheat calls to the server and refreshes the player's data when they succeed, which the
 * code takes from an answer code of 0. BindCheats wires the buttons once, from the console's
 * OnWake. The map and task dialogs each check their input before calling, and report the outcome
 * with Toast from the other part of the class.
 */
namespace Keepfall.Game;

/// <summary>The calls that only a development server answers.</summary>
public sealed partial class DebugConsole
{
    /// <summary>The difficulties of each chapter.</summary>
    ILookup<int, int>? chapterInfo;

    public Button openUnlcokMapDialogBut = null!, unlcokMapMaskBut = null!, unlcokMapBut = null!;
    public Button openUnlcokTaskDialogBut = null!, unlcokTaskMaskBut = null!, unlcokTaskBut = null!;
    public Button UnlockCastlePVE = null!;
    public InputField chapterInputField = null!, difficultyInputField = null!, unlcokTaskIdInputField = null!;
    public Toggle altarToggle = null!;
    public SceneObject unlcokMapDialog = null!, unlcokTaskDialog = null!;

    public void ChangeWeiwang(int change) => ZServer.instance?.Call("ChangeWeiwang", static (code, _) =>
    {
        if (code != 0) Log.Error("ChangeWeiwang协议出错");
        else ZUserData.instance?.FlushUserInfo();
    }, change);

    /// <summary>
    /// Failure is silent here, unlike in ChangeWeiwang, which logs it.
    /// </summary>
    public static void UnlockPVELevel() => ZServer.instance?.Call("UnlockAllGuanqia", static (code, _) =>
    {
        if (code != 0) return;
        ZUITool.instance?.DialogOpen("所有关卡已解锁");
        ZUserData.instance?.GetCastleChallageNetData();
    });

    void BindCheats()
    {
        unlcokMapDialog.Active = unlcokTaskDialog.Active = false;
        UnlockCastlePVE.Clicked += UnlockPVELevel;
        openUnlcokMapDialogBut.AddListener(() => unlcokMapDialog.Active = true);
        unlcokMapMaskBut.AddListener(() => unlcokMapDialog.Active = false);
        unlcokMapBut.AddListener(_UnlockMap);
        openUnlcokTaskDialogBut.AddListener(() => unlcokTaskDialog.Active = true);
        unlcokTaskMaskBut.AddListener(() => unlcokTaskDialog.Active = false);
        unlcokTaskBut.AddListener(_UnlockTask);
    }

    void _UnlockMap()
    {
        // The tables come after the launch.
        if (GamePara.pve_map_name is null) return;
        // Built at the first use and then kept. A key such as "3_2" puts difficulty 2 under
        // chapter 3, and further keys of that chapter add to the same group.
        chapterInfo ??= GamePara.pve_map_name.Keys.Select(static key => ZMethodTool.Split(key, '_', 0)).ToLookup(static ids => ids[0], static ids => ids[1]);
        if (chapterInputField.Text.Length == 0) Toast("章节Id不能为空");
        else if (!int.TryParse(chapterInputField.Text, out var chapter) || !chapterInfo.Contains(chapter))
            Toast("章节不存在，请对照配置表pve_map_name");
        else if (difficultyInputField.Text.Length == 0) Toast("难度Id不能为空");
        else if (!int.TryParse(difficultyInputField.Text, out var difficulty) || !chapterInfo[chapter].Contains(difficulty))
            Toast($"难度不存在，请填写{chapterInfo[chapter].Min()}-{chapterInfo[chapter].Max()}中间的数字");
        else ZServer.instance?.Call("CheckAllMapUnlock", Answered, chapter, difficulty, altarToggle.On ? 1 : 0);

        // The dialog closes only on success, so after a failure the input is still there to
        // correct. Clearing the explore map data drops what the client held from before the
        // unlock.
        void Answered(int code, object? _)
        {
            Toast(code == 0 ? "修改成功" : "修改失败");
            if (code != 0) return;
            unlcokMapDialog.Active = false;
            ZUserData.instance?.ClearExploreMapData();
        }
    }

    void _UnlockTask()
    {
        // Empty text, letters and numbers beyond the range of int all fail to parse and get the
        // same message.
        if (!int.TryParse(unlcokTaskIdInputField.Text, out var task)) Toast("任务不能为空");
        else ZServer.instance?.Call("CheckMissionTaskSuccess", Answered, task);

        void Answered(int code, object? _)
        {
            Toast(code == 0 ? "任务解锁成功" : "任务解锁失败");
            if (code == 0) unlcokTaskDialog.Active = false;
        }
    }
}
