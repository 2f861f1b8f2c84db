using System.Globalization;

namespace Keepfall.Game;

/// <summary>What a star of a castle challenge level asks for.</summary>
public sealed class LevelCondition
{
    public ConditionType conditionType;

    /// <summary>The number that the condition names.</summary>
    public string? data;

    public bool complate;

    public enum ConditionType
    {
        /// <summary>Never judged.</summary>
        None,

        Win,

        /// <summary>At most so many parts were destroyed.</summary>
        DamageCasltCount,

        /// <summary>The core kept at least so many percent of its health.</summary>
        HPRate,

        /// <summary>Never judged.</summary>
        HoldOnTime,
    }

    static readonly Dictionary<ConditionType, ConditionAttribute> texts = new()
    {
        [ConditionType.None] = new("无条件", (int)LanguageValueType.PVE关卡条件_无条件),
        [ConditionType.Win] = new("获得胜利", (int)LanguageValueType.PVE关卡条件_获胜),
        [ConditionType.DamageCasltCount] = new("组件损毁数量小于等于{0}", (int)LanguageValueType.PVE关卡条件_组件损毁数小于等于指定),
        [ConditionType.HPRate] = new("主塔血量剩余大于等于{0}%", (int)LanguageValueType.PVE关卡条件_主塔血量剩余大于等于指定),
        [ConditionType.HoldOnTime] = new("坚持{0}时间", (int)LanguageValueType.PVE关卡条件_坚持指定时间),
    };

    public static ConditionAttribute? GetConditionAttr(ConditionType conditionType) => texts.GetValueOrDefault(conditionType);

    /// <summary>Its sentence for screens.</summary>
    public string? GetDescription()
    {
        if (GetConditionAttr(conditionType) is { } text) return string.Format(CultureInfo.InvariantCulture, text.Explan, data);
        Log.Error("没有对应的描述信息:" + HashtableTool.ToCompactJson(data));
        return data;
    }

    public LevelCondition Clone() => (LevelCondition)MemberwiseClone();

    /// <param name="explan">Used while the table of texts has an empty one.</param>
    public sealed class ConditionAttribute(string explan, int languageID)
    {
        public int languageID { get; set; } = languageID;

        public string Explan => Language.Get(languageID) is { Length: > 0 } text ? text : explan;
    }
}
