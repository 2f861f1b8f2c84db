using System.Collections;

namespace Keepfall.Game;

/// <summary>The screen between two scenes.</summary>
public sealed class LoadingWidget : ZWidget<LoadingWidget>
{
    /// <summary>The scene that was last loaded or is being loaded.</summary>
    public static string LEVEL_NAME = "";

    public Slider? progress;
    public Text? num;

    static LoadingWidget() => World.OnReset(static () => LEVEL_NAME = "");

    public override void Open()
    {
        base.Open();
        StartRoutine(LoadTask());
    }

    /// <summary>Waits for what the next scene needs, then goes there.</summary>
    IEnumerator LoadTask()
    {
        (MyLoadAsync? Load, string Text)[] steps =
        [
            (VLaunch.instance?.loadConfigPara, "正在读取配置"),
            (VLaunch.instance?.loadConfig, "正在读取配置"),
            (LEVEL_NAME == "mainScene" ? ZUserData.instance?.loadDataTask : null, "正在连接异界"),
            (ZAssetBundle.current?.CreateABUrls(), "正在准备资源"),
        ];
        // A logout while the player's data is loading changes the target.
        var level = LEVEL_NAME;
        for (var i = 0; i < steps.Length; i++)
        {
            do
            {
                progress?.Part = (i + (steps[i].Load?.progress ?? 1)) / steps.Length;
                num?.Text = steps[i].Load?.msg ?? steps[i].Text;
                yield return null;
            }
            while (steps[i].Load is { isDone: false } && LEVEL_NAME == level);
        }
        if (ZUITool.FindTemplate("ui", "scenes", LEVEL_NAME) is null) LEVEL_NAME = "mainScene";
        Scenes.Load(LEVEL_NAME);
        while (Scenes.Active != LEVEL_NAME) yield return null;
        // A screen of the new scene has taken this one's place by now; other scenes show themselves.
        yield return null;
        Close();
    }
}
