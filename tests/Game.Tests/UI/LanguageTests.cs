/*
 * Checks how Language turns ids into texts and that the table in the content sources covers
 * LanguageValueType. The texts are static and outlive a test, so Dispose empties them.
 */
using System.Collections;
using System.Text.Json;
using Keepfall.ContentBuilder;

namespace Keepfall.Game.Tests;

public sealed class LanguageTests : IDisposable
{
    public void Dispose() => Language.SetLanguageData([]);

    [Fact]
    public void What_has_no_text_shows_its_name()
    {
        Language.SetLanguageData(new() { [60] = new Hashtable { ["value_cn"] = "还有{0}位" }, [900] = new Hashtable { ["value_cn"] = "九百" } });
        Assert.Equal(("还有3位", "九百"), (Language.Get(60, 3), Language.Get((LanguageValueType)900)));
        Language.SetLanguageData([]);
        // An enum value without a text falls back to its name, or to its number if it has none, as
        // 900 does; a plain id gives an empty text.
        Assert.Equal(("英雄已满", "900"), (Language.Get(LanguageValueType.英雄已满), Language.Get((LanguageValueType)900)));
        Assert.Equal(("", ""), (Language.Get(60), Language.Get(60, 3)));
    }

    [Fact]
    public void The_table_has_every_text_that_code_asks_for()
    {
        using var table = JsonDocument.Parse(File.ReadAllText(Path.Combine(ProjectContent.Sources, "tables", "texts.json")));
        // The table's keys are the ids as decimal text.
        Assert.All(Enum.GetValues<LanguageValueType>(), id => Assert.True(table.RootElement.TryGetProperty(((int)id).ToString(), out _), $"{id}"));
    }
}
